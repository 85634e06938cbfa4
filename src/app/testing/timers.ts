/** Unrefs all timers, so that the app's pending timeouts don't keep the test process alive. */
const startTimer = globalThis.setTimeout;
globalThis.setTimeout = ((...args: Parameters<typeof setTimeout>) => {
  const timer = startTimer(...args);
  (timer as { unref?(): void }).unref?.();
  return timer;
}) as typeof setTimeout;

export {};
