const INTERVAL_MS = 30_000;

/** Prints `label` every 30 seconds while waiting for `promise`, so that a long step does not look stuck. */
export async function withProgress(label, promise) {
  const startedAt = Date.now();
  console.log(`…      ${label}`);
  const timer = setInterval(
    () => console.log(`…      ${label}, ${Math.round((Date.now() - startedAt) / 1000)} s`),
    INTERVAL_MS,
  );
  try {
    return await promise;
  } finally {
    clearInterval(timer);
  }
}
