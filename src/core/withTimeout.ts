/** Aborts a request that takes too long. Without a timeout, `fetch` may wait forever on a lost connection. */
export async function withTimeout<T>(milliseconds: number, request: (signal: AbortSignal) => Promise<T>): Promise<T> {
  const limit = new AbortController();
  let timer: ReturnType<typeof setTimeout>;
  const end = new Promise<never>((_, fail) => {
    timer = setTimeout(() => {
      limit.abort();
      fail(new Error('No answer in time'));
    }, milliseconds);
  });
  try {
    return await Promise.race([request(limit.signal), end]);
  } finally {
    clearTimeout(timer!);
  }
}
