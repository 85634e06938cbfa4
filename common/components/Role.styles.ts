/*
 * Styles a small line whose location has the colour of links.
 */
import { LumacrestStyle } from './LumacrestStyle';

export const roleStyles = new LumacrestStyle({
  name: { fontFamily: '$regularFont', fontSize: 12, color: '$formLabelColor' },
  location: { color: '$linkColor' },
});
