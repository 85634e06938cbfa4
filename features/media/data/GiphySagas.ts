import { fail, messageOf, success } from '@/src/core/callResult';
import { environment } from '@/src/core/environment';
import { parseJson } from '@/src/core/parseJson';
import { call, put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { actions, type GifItem, type GifKind, selectors } from './giphy';

const PAGE = 25;
const RATING = 'R';
export const LOAD_GIFS = 'load gifs';

type Rendition = { url: string; width: number; height: number; size: number };

/** One form in which the service has a picture; its numbers come as texts. */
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

/** The lighter of the two forms that are made for lists; nothing when the service has neither. */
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

/** Asks the GIF service for one page. Its address holds the key, and is not logged. */
async function fetchPage(kind: GifKind, search: string, offset: number) {
  const question = search ? `search?q=${encodeURIComponent(search)}&` : 'trending?';
  const address = `${environment.GIPHY_URL}/v1/${kind}/${question}rating=${RATING}&offset=${offset}&limit=${PAGE}&api_key=${environment.GIPHY_KEY}`;
  try {
    const response = await fetch(address);
    const { data } = parseJson<{ data?: unknown }>(await response.text(), {});
    if (Array.isArray(data)) return success({ items: data.flatMap(toGif), isComplete: data.length < PAGE });
    console.warn('the GIF service has refused:', response.status);
    return fail('refused');
  } catch (error) {
    console.warn('the GIF service cannot be reached:', messageOf(error));
    return fail('unreachable');
  }
}

/** Finds moving pictures for the picker. */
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
      // A picker that has closed wants no page any more.
      latest([actions.requestGifs, actions.clearGifs], (action) =>
        actions.requestGifs.match(action) ? GiphySagas.request(action) : undefined,
      ),
    );
  }
}
