import { LumacrestStyle } from '../theme/LumacrestStyle';
import { QUIET } from '../theme/quiet';

export const roleStyles = new LumacrestStyle({
  name: { fontFamily: '$regularFont', fontSize: 12, color: QUIET },
  location: { color: '$linkColor' },
});
