import { openUrl } from '@/platform/system/links';
import { completeUrl } from '@/src/services/openLink';
import { Tracker } from '@/src/services/telemetry/Tracker';

export const trackLink = (url: string | undefined, button?: string) => Tracker.settings.click('link', { button, url });

/** Opens a URL from the server's layout. Logs a warning if no installed app can open it. */
export function openExternally(url: string, button?: string) {
  trackLink(url, button);
  openUrl(completeUrl(url)).catch((error: unknown) => console.warn('the link could not be opened:', error));
}
