import type { PickedFile, Pickers, PickPictures } from './pickers.types';
import { limitAll } from './pictures';

type Wanted = Partial<Pick<HTMLInputElement, 'accept' | 'multiple' | 'capture'>>;

/** The browser's own window to choose files in; nothing when the user closes it. */
const choose = (wanted: Wanted): Promise<PickedFile[] | undefined> =>
  new Promise((done) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', ...wanted });
    const toPickedFile = (file: File): PickedFile => ({
      uri: URL.createObjectURL(file),
      name: file.name,
      size: file.size,
      mime: file.type || undefined,
      source: `${file.name} ${file.size} ${file.lastModified}`,
    });
    input.addEventListener('change', () => done([...(input.files ?? [])].map(toPickedFile)));
    input.addEventListener('cancel', () => done(undefined));
    input.click();
  });

async function choosePictures(options: PickPictures, wanted: Wanted) {
  const picked = await choose({ accept: options.withVideos ? 'image/*,video/*' : 'image/*', ...wanted });
  return picked && limitAll(picked, options);
}

export const pickers: Pickers = {
  library: (options) => choosePictures(options, { multiple: options.isMultiple }),
  camera: (options) => choosePictures(options, { capture: 'user' }),
  document: async () => (await choose({}))?.[0],
};
