import { AppConstants } from '@/src/core/constants';
import { withTimeLimit } from '@/src/core/withTimeLimit';

const PATIENCE = 30_000;

/** The response for a static JSON file. `status` is 0 after a network failure or timeout. */
export type StaticAssetAnswer = { address: string; status: number; text: string };

async function ask(name: string, language: string): Promise<StaticAssetAnswer> {
  const address = `${AppConstants.STATIC_ASSETS}${name}/${language}.json?timestamp=${Date.now()}`;
  try {
    return await withTimeLimit(PATIENCE, async (signal) => {
      const response = await fetch(address, { signal });
      return { address, status: response.status, text: await response.text() };
    });
  } catch {
    return { address, status: 0, text: '' };
  }
}

const ahead = new Map<string, Promise<StaticAssetAnswer>>();

/** Prefetches a static JSON file that will probably be needed in a moment. */
export const fetchAhead = (name: string, language: string) =>
  void ahead.set(`${name} ${language}`, ask(name, language));

/** Fetches a localized static JSON file, bypassing the HTTP cache and without retries. Uses a successful prefetch. */
export async function fetchStaticAsset(name: string, language: string): Promise<StaticAssetAnswer> {
  const key = `${name} ${language}`;
  const early = ahead.get(key);
  ahead.delete(key);
  const answer = await early;
  return answer?.status === 200 ? answer : ask(name, language);
}
