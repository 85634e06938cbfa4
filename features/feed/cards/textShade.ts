/** Behind white texts at the foot of a picture: dark enough where the first line stands, whatever the picture. */
export const TEXT_SHADE = {
  colors: ['rgba(42, 42, 42, 0)', 'rgba(42, 42, 42, 0.6)', 'rgba(42, 42, 42, 0.8)'],
  locations: [0, 0.3, 1],
} as const;
