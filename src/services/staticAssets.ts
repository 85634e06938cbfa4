import { AppConstants } from '@/src/core/constants';
import { withTimeLimit } from '@/src/core/withTimeLimit';

const PATIENCE = 30_000;

/** `status` is 0 when nothing answered. */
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

/** Asks for a document that will be wanted in a moment, while what decides that is still on its way. */
export const fetchAhead = (name: string, language: string) =>
  void ahead.set(`${name} ${language}`, ask(name, language));

/** Asks once for a JSON document of the static host in one language, never from a cache; takes what was fetched ahead. */
export async function fetchStaticAsset(name: string, language: string): Promise<StaticAssetAnswer> {
  const key = `${name} ${language}`;
  const early = ahead.get(key);
  ahead.delete(key);
  const answer = await early;
  return answer?.status === 200 ? answer : ask(name, language);
}
