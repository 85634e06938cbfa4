import type { Downloads } from './downloads.types';

/** The browser keeps the file in the user's downloads. */
export const downloads: Downloads = {
  save: async ({ address, name }) => {
    const response = await fetch(address);
    if (!response.ok) throw new Error(`the file could not be had: ${response.status}`);
    const held = URL.createObjectURL(await response.blob());
    Object.assign(document.createElement('a'), { href: held, download: name }).click();
    // Some browsers read the file only after the click has returned.
    setTimeout(() => URL.revokeObjectURL(held), 60_000);
    return false;
  },
};
