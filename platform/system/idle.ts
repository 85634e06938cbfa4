/** The delay used in place of `requestIdleCallback` where that is missing, as in Safari. */
const FALLBACK_DELAY_MS = 500;

/** Resolves when the JavaScript thread is idle, or after `limit` milliseconds at the latest. */
export const idle = (limit?: number): Promise<void> =>
  new Promise((done) => {
    const hasIdleCallback = typeof requestIdleCallback === 'function';
    if (hasIdleCallback) requestIdleCallback(() => done());
    const timeout = hasIdleCallback ? limit : Math.min(FALLBACK_DELAY_MS, limit ?? FALLBACK_DELAY_MS);
    if (timeout !== undefined) setTimeout(done, timeout);
  });
