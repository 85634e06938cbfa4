import type { PhotoLibrary } from './photoLibrary.types';

/** No-op on the web, which has no photo library: saved files go to the downloads folder. */
export const photoLibrary: PhotoLibrary = { save: async () => {} };
