import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { QUIET } from '@/common/components/theme/quiet';

const change = { position: 'absolute', right: '1rem', bottom: 0, width: 44, height: 44, borderRadius: 22 } as const;

export const headStyles = new LumacrestStyle({
  picturePlace: { alignSelf: 'center' },
  frame: {
    width: '18rem',
    height: '18rem',
    padding: 2,
    borderRadius: '9rem',
    backgroundColor: 'white',
    boxShadow: '0px 2px 10px rgba(0, 0, 0, 0.2)',
    overflow: 'hidden',
  },
  picture: { width: '100%', height: '100%', borderRadius: '9rem' },
  change: { ...change, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderColor: 'rgba(0, 0, 0, 0.24)', backgroundColor: 'white' },
  changeOnCover: { borderColor: 'white' },
  changeGlyph: { color: QUIET },
  names: { alignItems: 'center' },
  name: { fontFamily: '$boldFont', fontSize: 24, lineHeight: 30, textAlign: 'center' },
  role: { marginTop: 4, fontFamily: '$regularFont', fontSize: 16, lineHeight: 22, textAlign: 'center' },
  dark: { color: '$textColor' },
  light: { color: 'white' },
});
