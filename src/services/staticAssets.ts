import { AppConstants } from '@/src/core/constants';
import { withTimeLimit } from '@/src/core/withTimeLimit';

const PATIENCE = 30_000;

/** `status` is 0 when nothing answered. */
export type StaticAssetAnswer = { address: string; status: number; text: string };

/** Asks once for a JSON document of the static host in one language, never from a cache. */
export async function fetchStaticAsset(name: string, language: string): Promise<StaticAssetAnswer> {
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
