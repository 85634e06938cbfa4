export const startTimer = globalThis.setTimeout;

/** A test ends when it has ended, whatever the app still means to do later. */
globalThis.setTimeout = ((...args: Parameters<typeof setTimeout>) => {
  const timer = startTimer(...args);
  (timer as { unref?(): void }).unref?.();
  return timer;
}) as typeof setTimeout;
