export type GalleryLayout = {
  columns: 2 | 3;
  /** How many items show, and how many more there are. */
  shown: number;
  more: number;
};

/** Two or three in a row, and never a row that is not full, but for a gallery of nothing else. */
export function galleryLayout(count: number): GalleryLayout {
  const columns = count < 6 && count % 3 !== 0 ? 2 : 3;
  const shown = Math.min(count, count < 6 ? 4 : 6);
  return { columns, shown, more: count - shown };
}
