/** Milliseconds that stand in for an idle moment where the system tells of none, as in Safari. */
const PAUSE = 500;

/** Ends when the app has nothing else to do. */
export const idle = (): Promise<void> =>
  new Promise((done) => {
    if (typeof requestIdleCallback === 'function') requestIdleCallback(() => done());
    else setTimeout(done, PAUSE);
  });
