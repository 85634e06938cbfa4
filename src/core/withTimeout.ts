/**
 * Rejects and aborts the signal if a request takes longer than the timeout. On a silently dropped connection, `fetch`
 * would otherwise wait forever.
 */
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
