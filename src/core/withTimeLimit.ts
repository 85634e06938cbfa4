/**
 * Fails when a request takes longer than so many milliseconds: on a connection that has died unnoticed a phone would wait
 * for ever. The signal tells the request to end.
 */
export async function withTimeLimit<T>(milliseconds: number, request: (signal: AbortSignal) => Promise<T>): Promise<T> {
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
