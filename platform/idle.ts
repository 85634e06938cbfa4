/** Milliseconds that stand in for an idle moment where the system tells of none, as in Safari. */
const PAUSE = 500;

/** Ends when the app has nothing else to do, or after `limit` milliseconds. */
export const idle = (limit?: number): Promise<void> =>
  new Promise((done) => {
    if (typeof requestIdleCallback === 'function') requestIdleCallback(() => done(), { timeout: limit });
    else setTimeout(done, Math.min(PAUSE, limit ?? PAUSE));
  });
