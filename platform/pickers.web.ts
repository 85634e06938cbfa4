import type { PickedFile, Pickers, PickPictures } from './pickers.types';
import { limitPicked } from './pictures';

type Wanted = Partial<Pick<HTMLInputElement, 'accept' | 'multiple' | 'capture'>>;

/** The browser's own window to choose files in; nothing when the user closes it. */
const choose = (wanted: Wanted): Promise<PickedFile[] | undefined> =>
  new Promise((done) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', ...wanted });
    const toPickedFile = (file: File): PickedFile => ({ uri: URL.createObjectURL(file), name: file.name, size: file.size, mime: file.type || undefined });
    input.addEventListener('change', () => done([...(input.files ?? [])].map(toPickedFile)));
    input.addEventListener('cancel', () => done(undefined));
    input.click();
  });

/** The address holds the picture itself: one that names a file in memory would be dead when the page is opened again. */
async function hold(picked: PickedFile): Promise<PickedFile> {
  const picture = await (await fetch(picked.uri)).blob();
  URL.revokeObjectURL(picked.uri);
  return new Promise((done) => {
    const reader = new FileReader();
    reader.addEventListener('load', () => done({ ...picked, uri: reader.result as string }));
    reader.readAsDataURL(picture);
  });
}

async function choosePictures(options: PickPictures, wanted: Wanted) {
  const picked = await choose({ accept: options.withVideos ? 'image/*,video/*' : 'image/*', ...wanted });
  return picked && (await Promise.all(picked.map((file) => (file.mime?.startsWith('video') ? file : limitPicked(file, options).then(hold)))));
}

export const pickers: Pickers = {
  library: (options) => choosePictures(options, { multiple: options.isMultiple }),
  camera: (options) => choosePictures(options, { capture: 'user' }),
  document: async () => (await choose({}))?.[0],
};
