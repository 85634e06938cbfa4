import type { GifItem, GifKind } from '@/features/media/data/giphy';

export type GifRow = {
  key: string;
  height: number;
  /** The pictures are shown whole, not cut to fill their cells. */
  isWhole: boolean;
  cells: readonly { gif: GifItem; width: number }[];
};

const GAP = 8;
const COLUMNS = { gifs: 2, stickers: 3 };
/** A last row that is not full, and very wide or narrow pictures, would else be as high as the screen. */
const HIGHEST = 220;

const shapeOf = ({ style }: GifItem) => Math.min(Math.max(style.width / style.height, 0.5), 2);

/** Lays pictures out in rows that are as wide as the list. Those of a row are equally high, each as wide as its shape asks. */
export function toGifRows(items: readonly GifItem[], kind: GifKind, width: number): readonly GifRow[] {
  const columns = COLUMNS[kind];
  return Array.from({ length: Math.ceil(items.length / columns) }, (_, row) => {
    const gifs = items.slice(row * columns, (row + 1) * columns);
    const room = width - GAP * (columns - 1);
    const key = gifs.map(({ id }) => id).join(' ');
    if (kind === 'stickers')
      return { key, height: room / columns, isWhole: true, cells: gifs.map((gif) => ({ gif, width: room / columns })) };
    const shapes = gifs.map(shapeOf);
    const height = Math.min(room / shapes.reduce((sum, shape) => sum + shape, 0), HIGHEST);
    return { key, height, isWhole: false, cells: gifs.map((gif, place) => ({ gif, width: shapes[place]! * height })) };
  });
}
