import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';
import { texts } from '@/common/components/theme/texts';

const round = { borderRadius: '9rem', overflow: 'hidden' } as const;
const change = { position: 'absolute', right: '1rem', bottom: 0, width: 44, height: 44, borderRadius: 22 } as const;

export const headStyles = new LumacrestStyle({
  picturePlace: { alignSelf: 'center' },
  frame: {
    ...round,
    width: '18rem',
    height: '18rem',
    padding: 2,
    backgroundColor: 'white',
    boxShadow: '0px 2px 10px rgba(0, 0, 0, 0.2)',
  },
  picture: { ...round, width: '100%', height: '100%' },
  change: {
    ...change,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: 'rgba(0, 0, 0, 0.24)',
    backgroundColor: 'white',
  },
  changeOnCover: { borderColor: 'white' },
  changeGlyph: { color: MUTED_TEXT_COLOR },
  names: { alignItems: 'center', gap: 4 },
  name: { ...texts.headline, textAlign: 'center' },
  role: { ...texts.body, textAlign: 'center' },
  dark: { color: '$textColor' },
  light: { color: 'white' },
});
