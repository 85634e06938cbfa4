/*
 * Styles the delete button; its width comes from the component, which slides it.
 */
import { LumacrestStyle } from './LumacrestStyle';

export const swipeDeleteStyles = new LumacrestStyle({
  button: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '$errorColor' },
  glyph: { color: 'white' },
});
