export const startTimer = globalThis.setTimeout;

/** Unrefs all timers, so that the app's pending timeouts don't keep the test process alive. */
globalThis.setTimeout = ((...args: Parameters<typeof setTimeout>) => {
  const timer = startTimer(...args);
  (timer as { unref?(): void }).unref?.();
  return timer;
}) as typeof setTimeout;
