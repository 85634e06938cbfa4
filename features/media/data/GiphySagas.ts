import { fail, messageOf, success } from '@/src/core/callResult';
import { environment } from '@/src/core/environment';
import { parseJson } from '@/src/core/parseJson';
import { call, put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { actions, type GifItem, type GifKind, selectors } from './giphy';

const PAGE_SIZE = 25;
const RATING = 'R';
export const LOAD_GIFS = 'load gifs';

type Rendition = { url: string; width: number; height: number; size: number };

/** Parses one rendition (size variant) of a GIF. The GIF service sends numbers as strings. */
function toRendition(raw: unknown): Rendition | undefined {
  const { url, ...texts } = (raw ?? {}) as Record<string, unknown>;
  const [width, height, size] = ['width', 'height', 'size'].map((name) => Number.parseInt(String(texts[name]), 10)) as [
    number,
    number,
    number,
  ];
  if (typeof url !== 'string' || !/^https?:/i.test(url) || !(width > 0 && height > 0)) return undefined;
  return { url: url.replace(/\?.*$/s, ''), width, height, size };
}

/** Parses a GIF and picks its smaller thumbnail. Empty if the GIF has none, so that `flatMap` skips it. */
function toGif(raw: unknown): readonly GifItem[] {
  const { id, title, images } = (raw ?? {}) as { id?: unknown; title?: unknown; images?: Record<string, unknown> };
  const [wide, high] = [toRendition(images?.fixed_width_downsampled), toRendition(images?.fixed_height_downsampled)];
  const chosen = wide && high && wide.size > high.size ? high : (wide ?? high);
  return id && chosen
    ? [
        {
          id: String(id),
          url: chosen.url,
          title: typeof title === 'string' ? title : '',
          style: { width: chosen.width, height: chosen.height },
        },
      ]
    : [];
}

/** Fetches one page from the GIF service. The URL contains the API key, so it is never logged. */
async function fetchPage(kind: GifKind, search: string, offset: number) {
  const query = search ? `search?q=${encodeURIComponent(search)}&` : 'trending?';
  const requestUrl = `${environment.GIPHY_URL}/v1/${kind}/${query}rating=${RATING}&offset=${offset}&limit=${PAGE_SIZE}&api_key=${environment.GIPHY_KEY}`;
  try {
    const response = await fetch(requestUrl);
    const { data } = parseJson<{ data?: unknown }>(await response.text(), {});
    if (Array.isArray(data)) return success({ items: data.flatMap(toGif), isComplete: data.length < PAGE_SIZE });
    console.warn('the GIF service rejected the request:', response.status);
    return fail('refused');
  } catch (error) {
    console.warn('the GIF service cannot be reached:', messageOf(error));
    return fail('unreachable');
  }
}

/** Loads GIFs and stickers for the picker. */
export class GiphySagas {
  static request = withRequest(
    LOAD_GIFS,
    {},
    function* ({ payload: { kind, search } }: ReturnType<typeof actions.requestGifs>) {
      const { items } = yield* select(selectors.list, kind, search);
      const page = yield* call(fetchPage, kind, search, items.length);
      if (page.ok) yield* put(actions.gifsLoaded(kind, search, page.data.items, page.data.isComplete));
      return page;
    },
  );

  static *loop(): Saga {
    yield* watch(
      // A new search cancels the request in flight. So does closing the picker (`clearGifs`).
      latest([actions.requestGifs, actions.clearGifs], (action) =>
        actions.requestGifs.match(action) ? GiphySagas.request(action) : undefined,
      ),
    );
  }
}
