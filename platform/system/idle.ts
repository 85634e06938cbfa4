/** Milliseconds that stand in for an idle moment where the system tells of none, as in Safari. */
const PAUSE = 500;

/** Ends when the app has nothing else to do; with a `limit`, after so many milliseconds in any case. */
export const idle = (limit?: number): Promise<void> =>
  new Promise((done) => {
    const tells = typeof requestIdleCallback === 'function';
    if (tells) requestIdleCallback(() => done());
    const longest = tells ? limit : Math.min(PAUSE, limit ?? PAUSE);
    if (longest !== undefined) setTimeout(done, longest);
  });
