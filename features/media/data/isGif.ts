import { environment } from '@/src/core/environment';

/** GIFs are large and seen once, so they are rendered with `noCache`. */
export const isGif = (uri?: string | null): boolean =>
  ['.gif', environment.GIPHY_DOMAIN].some((part) => part && uri?.includes(part));
