/** Small signs that look the same wherever they stand. A sheet takes one and adds its place: `bar: { ...GRIP, marginBottom: 12 }`. */

/** At the upper edge of what can be dragged down. */
export const GRIP = {
  alignSelf: 'center',
  width: 40,
  height: 4,
  borderRadius: 2,
  backgroundColor: '$thirdColor',
} as const;

/** At the corner of a filter's glyph while filters are in use. */
export const FILTER_DOT = {
  position: 'absolute',
  top: -3,
  right: -3,
  width: 8,
  height: 8,
  borderRadius: 4,
  backgroundColor: '$accentColor',
} as const;
