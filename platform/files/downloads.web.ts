import type { Downloads } from './downloads.types';

/** The browser saves the file to the user's downloads folder. */
export const downloads: Downloads = {
  save: async ({ url, name }) => {
    const response = await fetch(url);
    if (!response.ok) throw new Error(`download failed with status ${response.status}`);
    const blobUrl = URL.createObjectURL(await response.blob());
    Object.assign(document.createElement('a'), { href: blobUrl, download: name }).click();
    // The blob URL is revoked after a delay: some browsers read the file only after `click()` has returned.
    setTimeout(() => URL.revokeObjectURL(blobUrl), 60_000);
    return false;
  },
};
