import type { PickedFile, Pickers, PickImagesOptions } from './pickers.types';
import { shrinkPickedFiles } from './images';

type Wanted = Partial<Pick<HTMLInputElement, 'accept' | 'multiple' | 'capture'>>;

/** Opens the browser's file dialog. Resolves to undefined if the user cancels. */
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

/** Adds a video's dimensions, if the browser can read its format. */
const withVideoSize = (file: PickedFile): Promise<PickedFile> =>
  new Promise((done) => {
    const video = Object.assign(document.createElement('video'), { preload: 'metadata', src: file.uri });
    video.addEventListener('loadedmetadata', () =>
      done({ ...file, width: video.videoWidth, height: video.videoHeight }),
    );
    video.addEventListener('error', () => done(file));
  });

async function chooseImages(options: PickImagesOptions, wanted: Wanted) {
  const picked = await choose({ accept: options.withVideos ? 'image/*,video/*' : 'image/*', ...wanted });
  return (
    picked &&
    shrinkPickedFiles(
      await Promise.all(picked.map((file) => (file.mime?.startsWith('video') ? withVideoSize(file) : file))),
      options.limit,
    )
  );
}

export const pickers: Pickers = {
  library: (options) => chooseImages(options, { multiple: options.isMultiple }),
  camera: (options) => chooseImages(options, { capture: 'user' }),
  document: async () => (await choose({}))?.[0],
};
