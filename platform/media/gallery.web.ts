import type { Gallery } from './gallery.types';

/** A browser has no gallery: what the user keeps is in their downloads. */
export const gallery: Gallery = { save: async () => {} };
