type Fetch = ((pieces: unknown) => Promise<void>) & object;

const MOST_TRIES = 6;

/** Ends when the network is back or, where it is not to blame, after a pause. */
const whenWorthATry = (tries: number) =>
  new Promise<unknown>((proceed) => {
    if (navigator.onLine) setTimeout(proceed, 500 * 2 ** tries);
    else window.addEventListener('online', proceed, { once: true });
  });

/**
 * In the browser a screen's code arrives when the screen is first needed. A piece that does not arrive is asked for
 * again, since a screen without its code would stay empty for good. The bundler looks its loader up under this name.
 */
export function insistOnCode() {
  const runtime = globalThis as unknown as { __loadBundleAsync?: Fetch };
  const fetchOnce = runtime.__loadBundleAsync;
  if (!fetchOnce) return;
  const insist = async (pieces: unknown) => {
    for (let tries = 1; tries < MOST_TRIES; tries += 1) {
      try {
        return await fetchOnce(pieces);
      } catch {
        await whenWorthATry(tries);
      }
    }
    return fetchOnce(pieces);
  };
  runtime.__loadBundleAsync = Object.assign(insist, fetchOnce);
}
