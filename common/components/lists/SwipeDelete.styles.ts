/*
 * Restyles the trash button as a square-cornered panel in the error colour.
 */
import { LumacrestStyle } from '../theme/LumacrestStyle';

export const swipeDeleteStyles = new LumacrestStyle({
  button: { flex: 1, borderRadius: 0, backgroundColor: '$errorColor' },
  glyph: { color: 'white' },
});
