export type GalleryLayout = {
  columns: 2 | 3;
  /** How many of a message's images and videos get a tile; `more` counts the rest. */
  shown: number;
  more: number;
};

/** Chooses a grid of at most six tiles whose rows are all full. `more` counts the images without a tile. */
export function galleryLayout(count: number): GalleryLayout {
  const columns = count < 6 && count % 3 !== 0 ? 2 : 3;
  const shown = Math.min(count, count < 6 ? 4 : 6);
  return { columns, shown, more: count - shown };
}
