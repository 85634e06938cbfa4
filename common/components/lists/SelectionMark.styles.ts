/*
 * Styles the round mark; `selected` is layered over `mark` and replaces only its background
 * colour.
 */
import { LumacrestStyle } from '../theme/LumacrestStyle';

export const selectionMarkStyles = new LumacrestStyle({
  mark: {
    width: 25,
    height: 25,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: '$checkboxBackgroundColor',
  },
  selected: { backgroundColor: '$accentColor' },
  icon: { color: 'white' },
});
