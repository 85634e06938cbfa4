/** The gradient behind white text at the bottom of an image. Dark enough for any image. */
export const TEXT_SHADE = {
  colors: ['rgba(42, 42, 42, 0)', 'rgba(42, 42, 42, 0.6)', 'rgba(42, 42, 42, 0.8)'],
  locations: [0, 0.3, 1],
} as const;
