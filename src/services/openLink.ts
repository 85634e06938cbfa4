import { openPage } from '@/platform/system/browser';
import { openAddress } from '@/platform/system/links';
import { escapeAddress } from './imageUri';

/** Opens an address from content: web pages in the browser that belongs to the app, others with the program that the device has for them. */
export async function openLink(address: string): Promise<void> {
  const link = escapeAddress(/^[a-z][a-z\d+.-]*:/i.test(address) ? address : `https://${address}`);
  try {
    await (/^https?:/i.test(link) ? openPage(link) : openAddress(link));
  } catch (error) {
    console.warn('link:', error);
  }
}
