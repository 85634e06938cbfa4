import { LumacrestStyle } from '../theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '../theme/mutedTextColor';

export const roleStyles = new LumacrestStyle({
  name: { fontFamily: '$regularFont', fontSize: 12, color: MUTED_TEXT_COLOR },
  location: { color: '$linkColor' },
});
