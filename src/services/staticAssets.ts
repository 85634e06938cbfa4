import { AppConstants } from '@/src/core/constants';

/** `status` is 0 when nothing answered. */
export type StaticAssetAnswer = { address: string; status: number; text: string };

/** Asks once for a JSON document of the static host in one language, never from a cache. */
export async function fetchStaticAsset(name: string, language: string): Promise<StaticAssetAnswer> {
  const address = `${AppConstants.STATIC_ASSETS}${name}/${language}.json?timestamp=${Date.now()}`;
  try {
    const response = await fetch(address);
    return { address, status: response.status, text: await response.text() };
  } catch {
    return { address, status: 0, text: '' };
  }
}
