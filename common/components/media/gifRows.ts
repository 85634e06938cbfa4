import type { GifItem, GifKind } from '@/features/media/data/giphy';

export type GifRow = {
  key: string;
  height: number;
  /** True when the row's images are shown uncropped, scaled to fit their cells. */
  isWhole: boolean;
  cells: readonly { gif: GifItem; width: number }[];
};

const GAP = 8;
const COLUMNS = { gifs: 2, stickers: 3 };
/** Maximum row height. Without it, an incomplete last row or very narrow images could fill the screen. */
const MAX_ROW_HEIGHT = 220;

const aspectRatioOf = ({ style }: GifItem) => Math.min(Math.max(style.width / style.height, 0.5), 2);

/** Lays out GIFs in rows that fill the width. All GIFs in a row have the same height. */
export function toGifRows(items: readonly GifItem[], kind: GifKind, width: number): readonly GifRow[] {
  const columns = COLUMNS[kind];
  return Array.from({ length: Math.ceil(items.length / columns) }, (_, row) => {
    const gifs = items.slice(row * columns, (row + 1) * columns);
    const room = width - GAP * (columns - 1);
    const key = gifs.map(({ id }) => id).join(' ');
    if (kind === 'stickers')
      return { key, height: room / columns, isWhole: true, cells: gifs.map((gif) => ({ gif, width: room / columns })) };
    const aspectRatios = gifs.map(aspectRatioOf);
    const height = Math.min(room / aspectRatios.reduce((sum, ratio) => sum + ratio, 0), MAX_ROW_HEIGHT);
    return {
      key,
      height,
      isWhole: false,
      cells: gifs.map((gif, place) => ({ gif, width: aspectRatios[place]! * height })),
    };
  });
}
