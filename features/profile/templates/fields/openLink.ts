import { openAddress } from '@/platform/system/links';
import { Tracker } from '@/src/services/telemetry/Tracker';

export const trackLink = (url: string | undefined, button?: string) => Tracker.settings.click('link', { button, url });

/** Hands an address of the served layout to the system, which may know no program for it. */
export function openLink(url: string, button?: string) {
  trackLink(url, button);
  openAddress(url).catch((error: unknown) => console.warn('the link could not be opened:', error));
}
