/*
 * Styles the search row: a rounded field that takes the free width, and an optional button beside
 * it with a dot on top.
 */
import { LumacrestStyle } from '../theme/LumacrestStyle';
import { FILTER_DOT } from '../theme/indicators';

/**
 * The input's height of 44 less its two margins of 2 takes up 40, exactly the height of the field
 * around it.
 */
export const searchBarStyles = new LumacrestStyle({
  row: { flexDirection: 'row', alignItems: 'center' },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: 40,
    marginVertical: 10,
    marginHorizontal: 20,
    paddingHorizontal: 12,
    borderRadius: 10,
    backgroundColor: '$searchBarBackgroundColor',
  },
  glyph: { marginRight: 10, color: '$secondaryColor' },
  input: {
    flex: 1,
    minWidth: 0,
    // Slightly taller than its container, for a larger touch target.
    height: 44,
    marginVertical: -2,
    padding: 0,
    color: '$textColor',
    fontFamily: '$regularFont',
    fontSize: 14,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  insideIcon: { color: 'rgb(146, 146, 146)' },
  sideButton: { marginRight: 20 },
  dot: FILTER_DOT,
});
