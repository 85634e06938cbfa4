import { action, createReducer } from '@/src/core/slice';

export type GifKind = 'gifs' | 'stickers';

/** A small moving picture, with its size in points. */
export type GifItem = {
  id: string;
  url: string;
  /** What it shows. */ title: string;
  style: { width: number; height: number };
};

/** What the service has given for one question. An empty question gives what is popular. */
export type GifList = { items: readonly GifItem[]; isComplete: boolean };

/** What the picker shows, by question. Kept until it closes. */
export type GiphyState = { lists: Readonly<Record<string, GifList>> };

export const initialState: GiphyState = { lists: {} };

const EMPTY: GifList = { items: [], isComplete: false };
const keyOf = (kind: GifKind, search: string) => `${kind} ${search}`;

export const actions = {
  /** The first page for this question, or the next one. */
  requestGifs: action('request gifs', (kind: GifKind, search: string) => ({ kind, search })),
  /** A page has come; `isComplete`: the service has no more. */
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
