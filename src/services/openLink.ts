import { openPage } from '@/platform/system/browser';
import { openUrl } from '@/platform/system/links';
import { escapeUrl } from './imageUri';

/** Prepares a URL from content for opening. A URL without a scheme is a web page's. */
export const completeUrl = (url: string) => escapeUrl(/^[a-z][a-z\d+.-]*:/i.test(url) ? url : `https://${url}`);

/** Opens a URL from content: web pages in the in-app browser, other schemes in the device's app for them. */
export async function openLink(url: string): Promise<void> {
  const link = completeUrl(url);
  try {
    await (/^https?:/i.test(link) ? openPage(link) : openUrl(link));
  } catch (error) {
    console.warn('link:', error);
  }
}
