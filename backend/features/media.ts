import type { CreateFeature } from '../backend.ts';
import { makePdf, type PdfText } from '../drawings/pdf.ts';
import { drawPortrait, drawSilhouette } from '../drawings/portrait.ts';
import { makeSound } from '../drawings/samples.ts';
import { drawProduct, drawStillLife } from '../drawings/stillLife.ts';
import type { Size } from '../drawings/svg.ts';
import { IdentityError } from '../identity.ts';
import { fileResponse, MAX_FILE_BYTES, MediaStore, type StoredFile } from '../mediaStore.ts';
import type { Person } from '../world/people.ts';
import { readMediaFile } from '../world/library/content.ts';
import { COUNTRIES } from '../world/places.ts';

/** The pixel size of each named image format that the app can request from the image resizing service. */
const FORMATS: Readonly<Record<string, Size>> = {
  fullScreen: { width: 1080, height: 1920 },
  card: { width: 960, height: 720 },
  thumb: { width: 480, height: 480 },
  smallThumb: { width: 240, height: 240 },
  profile: { width: 160, height: 160 },
};
const SQUARE: Size = { width: 640, height: 640 };
const TALL: Size = { width: 900, height: 1200 };

/** The demo first names that get a female avatar. Each country's name list starts with its female names. */
const womenNames = new Set(
  Object.values(COUNTRIES).flatMap(({ firstNames }) => firstNames.slice(0, firstNames.length / 2)),
);
for (const name of ['Alice', 'Emma', 'Paula', 'Zoé', 'Aurora']) womenNames.add(name);
womenNames.delete('Lorenzo');

/** Maps a folder below /media/ to the folder in `content/` that holds its demo images or videos. */
const CONTENT_FOLDERS: Readonly<Record<string, string>> = { illustrations: 'pictures', films: 'films', gifs: 'gifs' };
const CONTENT_TYPES: Readonly<Record<string, string>> = {
  svg: 'image/svg+xml',
  jpg: 'image/jpeg',
  gif: 'image/gif',
  mp4: 'video/mp4',
};

const pdf = (text: PdfText): StoredFile => ({ bytes: makePdf(text), type: 'application/pdf' });
const drawing = (text: string): StoredFile => ({ bytes: new TextEncoder().encode(text), type: 'image/svg+xml' });

/** Routes for media: uploads, image resizing, and demo files that are generated on request. */
export const media: CreateFeature = ({ identity, library, people, requestLog, url }) => {
  const store = new MediaStore();
  const isWomanById = new Map<string, boolean>();
  /** Guesses from the first name whether to draw a woman. Remembers the result, in case the user changes the name. */
  const isWoman = ({ userId, profile: { firstName } }: Person) => {
    const look = isWomanById.get(userId) ?? womenNames.has(firstName);
    if (firstName) isWomanById.set(userId, look);
    return look;
  };

  /** Functions that generate demo files, by folder below /media/. `name` has no file extension. */
  const generators: Record<string, (name: string, size?: Size) => StoredFile | undefined> = {
    portraits: (userId, size = SQUARE) => {
      const person = people.find(userId);
      return drawing(person ? drawPortrait(userId, isWoman(person), size) : drawSilhouette(size));
    },
    products: (name, size = SQUARE) => drawing(drawProduct(name, size)),
    pictures: (name, size = TALL) => drawing(drawStillLife(name, size)),
    files: (title) => pdf({ title, summary: 'A sample document of the development back end.', pages: [] }),
    library: (name) => {
      const text = library.fileText(name);
      return text && pdf(text);
    },
    'general-assets': (name) => (name === 'congrat' ? find('illustrations/celebration.svg') : undefined),
    sounds: () => ({ bytes: makeSound(), type: 'audio/wav' }),
  };

  function find(path: string, size?: Size): StoredFile | undefined {
    const [folder = '', name] = path.split('/');
    if (name === undefined) return store.find(folder);
    if (Object.hasOwn(CONTENT_FOLDERS, folder)) {
      const bytes = readMediaFile(`${CONTENT_FOLDERS[folder]}/${name}`);
      return bytes && { bytes, type: CONTENT_TYPES[name.split('.').at(-1)!] ?? 'application/octet-stream' };
    }
    return Object.hasOwn(generators, folder) ? generators[folder]!(name.replace(/\.\w+$/, ''), size) : undefined;
  }

  const notFound = () => new Response('Not found', { status: 404 });

  /** Runs `answer` for a signed-in user; responds with 401 otherwise. */
  async function withUser(request: Request, answer: (user: Person) => Response | Promise<Response>) {
    let user: Person;
    try {
      user = await identity.identify(request.headers.get('authorization'));
    } catch (error) {
      if (error instanceof IdentityError) return new Response(error.message, { status: 401 });
      throw error;
    }
    return answer(user);
  }

  return {
    resolvers: {
      // `mediaId` is the last part of an uploaded file's URL, which is also the file's name in the store.
      Mutation: { media: (_root, { mediaId }: { mediaId?: string | null }) => ({ name: mediaId ?? '' }) },
      MediaMutation: {
        delete: ({ name }: { name: string }, _args, { user }) =>
          store.find(name)?.ownerId === user.userId && store.remove(name),
      },
    },
    routes: {
      /** Uploads lie directly below /media/, because a message may contain only the name of an uploaded file. */
      'GET /media/': (request, path) => {
        const file = find(path);
        return file ? fileResponse(file, request.headers.get('range')) : notFound();
      },

      /** Onboarding images, which are shown before the user has signed in. */
      'GET /static/pictures/': (_request, name) =>
        fileResponse(drawing(drawStillLife(name.replace(/\.\w+$/, ''), TALL)), null),
      'GET /static/pictures/nobody.svg': () => fileResponse(drawing(drawSilhouette(SQUARE)), null),

      /** A mock of the image resizing service. Only generated SVGs are resized; other images are returned unchanged. */
      'GET /media/image/company': (request) =>
        withUser(request, () => {
          const query = new URL(request.url).searchParams;
          const [, path] = (query.get('link') ?? '').split(`${url}/media/`);
          const file = path && find(path, FORMATS[query.get('format') ?? '']);
          return file ? fileResponse(file, null) : notFound();
        }),

      /** Accepts one file in the multipart field "photos" and responds with its URL. */
      'POST /media/upload': (request) =>
        withUser(request, async ({ userId }) => {
          if (Number(request.headers.get('content-length')) > MAX_FILE_BYTES)
            return new Response('The file is too large.', { status: 413 });
          // TypeScript wrongly takes React Native's `FormData` type here, which has no `get`.
          const form = (await request.formData()) as unknown as { get(part: string): unknown };
          const file = form.get('photos');
          if (!(file instanceof File)) return new Response('The part "photos" is missing.', { status: 400 });
          requestLog.add('upload', file.name, { type: file.type, size: file.size });
          const name = store.add(file.name, {
            bytes: await file.bytes(),
            type: file.type || 'application/octet-stream',
            ownerId: userId,
          });
          return new Response(`${url}/media/${name}`);
        }),
    },
  };
};
