import { AppConstants } from '@/src/core/constants';
import { withTimeout } from '@/src/core/withTimeout';

const REQUEST_TIMEOUT_MS = 30_000;

/** The response for a static JSON file. `status` is 0 after a network failure or timeout. */
export type StaticAssetResponse = { url: string; status: number; text: string };

async function fetchFile(name: string, language: string): Promise<StaticAssetResponse> {
  const url = `${AppConstants.STATIC_ASSETS}${name}/${language}.json?timestamp=${Date.now()}`;
  try {
    return await withTimeout(REQUEST_TIMEOUT_MS, async (signal) => {
      const response = await fetch(url, { signal });
      return { url, status: response.status, text: await response.text() };
    });
  } catch {
    return { url, status: 0, text: '' };
  }
}

const prefetched = new Map<string, Promise<StaticAssetResponse>>();

/** Prefetches a static JSON file that will probably be needed in a moment. */
export const prefetchStaticAsset = (name: string, language: string) =>
  void prefetched.set(`${name} ${language}`, fetchFile(name, language));

/** Fetches a static JSON file without retries, or returns the response of a successful prefetch. */
export async function fetchStaticAsset(name: string, language: string): Promise<StaticAssetResponse> {
  const key = `${name} ${language}`;
  const early = prefetched.get(key);
  prefetched.delete(key);
  const answer = await early;
  return answer?.status === 200 ? answer : fetchFile(name, language);
}
