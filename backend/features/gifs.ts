import type { CreateFeature } from '../backend.ts';
import { readContent } from '../world/library/content.ts';
import { toWords } from '../world/library/search.ts';

type Gif = { id: string; kind: 'gifs' | 'stickers'; words: string; width: number; height: number; size: number };

const PAGE = 25;
/** Each GIF is also available at this width or at this height, in pixels. */
const SIDE = 200;

/** A mock of the GIF service that serves our own images: /v1/gifs/search, /v1/stickers/trending and so on. */
export const gifs: CreateFeature = ({ url }) => {
  const all = readContent<Gif>('gifs/list.json', url).map((gif) => ({
    ...gif,
    text: ` ${toWords(gif.words).join(' ')}`,
  }));

  /** Converts a GIF to an API response item. Numbers are sent as strings, as the real GIF service does. */
  function toItem({ id, kind, width, height, size }: Gif) {
    const gifUrl = `${url}/media/gifs/${id}.gif`;
    const rendition = (scale: number) => ({
      url: `${gifUrl}?cid=development`,
      width: String(Math.round(width * scale)),
      height: String(Math.round(height * scale)),
      size: String(size),
    });
    const images = {
      original: rendition(1),
      fixed_width_downsampled: rendition(SIDE / width),
      fixed_height_downsampled: rendition(SIDE / height),
    };
    return {
      type: kind === 'gifs' ? 'gif' : 'sticker',
      id,
      title: id.replace(/^(gif|sticker)-/, '').replaceAll('-', ' '),
      rating: 'g',
      images,
    };
  }

  return {
    routes: {
      'GET /gif-service/v1/': (request, rest) => {
        const query = new URL(request.url).searchParams;
        const [kind, endpoint] = rest.split('/');
        if (!query.get('api_key')) return Response.json({ message: 'No API key found in request' }, { status: 401 });
        if (!['search', 'trending'].includes(endpoint ?? ''))
          return Response.json({ message: 'Not found' }, { status: 404 });
        const words = endpoint === 'search' ? toWords(query.get('q') ?? '') : [];
        const found = all.filter((gif) => gif.kind === kind && words.every((word) => gif.text.includes(` ${word}`)));
        const offset = Number(query.get('offset') ?? 0);
        const page = found.slice(offset, offset + Math.min(Number(query.get('limit') ?? PAGE), PAGE));
        return Response.json({
          data: page.map(toItem),
          pagination: { total_count: found.length, count: page.length, offset },
          meta: { status: 200, msg: 'OK', response_id: '' },
        });
      },
    },
  };
};
