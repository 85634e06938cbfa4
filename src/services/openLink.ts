import { openPage } from '@/platform/system/browser';
import { openAddress } from '@/platform/system/links';
import { escapeAddress } from './imageUri';

/** Opens a URL from content: web pages in the in-app browser, other schemes in the device's app for them. */
export async function openLink(address: string): Promise<void> {
  const link = escapeAddress(/^[a-z][a-z\d+.-]*:/i.test(address) ? address : `https://${address}`);
  try {
    await (/^https?:/i.test(link) ? openPage(link) : openAddress(link));
  } catch (error) {
    console.warn('link:', error);
  }
}
