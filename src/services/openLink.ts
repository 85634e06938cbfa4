import { openPage } from '@/platform/system/browser';
import { openUrl } from '@/platform/system/links';
import { escapeUrl } from './imageUri';

/** Opens a URL from content: web pages in the in-app browser, other schemes in the device's app for them. */
export async function openLink(url: string): Promise<void> {
  const link = escapeUrl(/^[a-z][a-z\d+.-]*:/i.test(url) ? url : `https://${url}`);
  try {
    await (/^https?:/i.test(link) ? openPage(link) : openUrl(link));
  } catch (error) {
    console.warn('link:', error);
  }
}
