import { environment } from '@/src/core/environment';

/** Whether a URI points to a GIF. Callers turn off image caching for GIFs, which are large and usually seen once. */
export const isGif = (uri?: string | null): boolean =>
  ['.gif', environment.GIPHY_DOMAIN].some((part) => part && uri?.includes(part));
