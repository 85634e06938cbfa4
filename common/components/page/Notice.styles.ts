import { LumacrestStyle } from '../theme/LumacrestStyle';
import { texts } from '../theme/texts';

export const noticeStyles = new LumacrestStyle({
  // The larger bottom padding places the notice slightly above the centre.
  notice: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: 40,
    paddingBottom: 96,
    paddingHorizontal: 40,
    gap: 20,
  },
  glyph: { color: '$thirdColor' },
  picture: { width: '100%', height: 150 },
  texts: { maxWidth: 320, alignItems: 'center', gap: 8 },
  title: { ...texts.title, textAlign: 'center' },
  text: { ...texts.note, textAlign: 'center' },
});
