import { action, createReducer } from '@/src/core/slice';

export type GifKind = 'gifs' | 'stickers';

/** A GIF or sticker thumbnail, with its size in points. */
export type GifItem = {
  id: string;
  url: string;
  title: string;
  style: { width: number; height: number };
};

/** The results for one search text. An empty text returns trending GIFs. */
export type GifList = { items: readonly GifItem[]; isComplete: boolean };

/** The GIF picker's results by kind and search text. Cleared when the picker closes. */
export type GiphyState = { lists: Readonly<Record<string, GifList>> };

export const initialState: GiphyState = { lists: {} };

const EMPTY: GifList = { items: [], isComplete: false };
const keyOf = (kind: GifKind, search: string) => `${kind} ${search}`;

export const actions = {
  /** Loads the next page for this search text, or the first page if none is loaded. */
  requestGifs: action('request gifs', (kind: GifKind, search: string) => ({ kind, search })),
  /** Stores a loaded page. `isComplete`: the service has no more results. */
  gifsLoaded: action(
    'gifs loaded',
    (kind: GifKind, search: string, items: readonly GifItem[], isComplete: boolean) => ({
      kind,
      search,
      items,
      isComplete,
    }),
  ),
  clearGifs: action('clear gifs'),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.gifsLoaded, (state, { kind, search, items, isComplete }) => {
    const key = keyOf(kind, search);
    const held = (state.lists[key] ?? EMPTY).items;
    const ids = new Set(held.map(({ id }) => id));
    const fresh = items.filter(({ id }) => !ids.has(id) && ids.add(id));
    return {
      lists: { ...state.lists, [key]: { items: [...held, ...fresh], isComplete: isComplete || fresh.length === 0 } },
    };
  });
  on(actions.clearGifs, () => initialState);
});

type Root = { giphy: GiphyState };

export const selectors = {
  list: (state: Root, kind: GifKind, search: string): GifList => state.giphy.lists[keyOf(kind, search)] ?? EMPTY,
};
