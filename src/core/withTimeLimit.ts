/**
 * Runs a request that may not take longer than so many milliseconds: on a connection that has died unnoticed a phone
 * would wait for ever. The request must listen to the signal, which ends it.
 */
export async function withTimeLimit<T>(milliseconds: number, request: (signal: AbortSignal) => Promise<T>): Promise<T> {
  const limit = new AbortController();
  const timer = setTimeout(() => limit.abort(), milliseconds);
  try {
    return await request(limit.signal);
  } finally {
    clearTimeout(timer);
  }
}
