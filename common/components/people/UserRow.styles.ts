import { LumacrestStyle } from '../theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '../theme/mutedTextColor';

export const userRowStyles = new LumacrestStyle({
  container: { flexDirection: 'row', alignItems: 'center' },
  picture: {
    width: 32,
    height: 32,
    borderRadius: 16,
    overflow: 'hidden',
    marginRight: 10,
    backgroundColor: '$placeholderMainColor',
  },
  text: { flexShrink: 1, justifyContent: 'center' },
  nameLine: { flexDirection: 'row', alignItems: 'baseline' },
  name: { flexShrink: 1, fontFamily: '$boldFont', fontSize: 16, color: '$accentColor' },
  date: { flexShrink: 0, fontFamily: '$regularFont', fontSize: 12, color: MUTED_TEXT_COLOR },
});
