/** Shared styles of small indicators. Spread one and add its position: `bar: { ...DRAG_HANDLE, marginBottom: 12 }`. */

/** The drag handle at the top of a bottom sheet. */
export const DRAG_HANDLE = {
  alignSelf: 'center',
  width: 40,
  height: 4,
  borderRadius: 2,
  backgroundColor: '$thirdColor',
} as const;

/** The dot on a filter icon that indicates active filters. */
export const FILTER_DOT = {
  position: 'absolute',
  top: -3,
  right: -3,
  width: 8,
  height: 8,
  borderRadius: 4,
  backgroundColor: '$accentColor',
} as const;
