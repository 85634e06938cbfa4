import type { Files } from './files.types';

/** In the browser a file that the app writes lives in memory, until the page is closed. */
export const files: Files = {
  write: async (_name, base64, mime) =>
    URL.createObjectURL(await (await fetch(`data:${mime};base64,${base64}`)).blob()),
  read: async (address) => {
    const bytes = new Uint8Array(await (await fetch(address)).arrayBuffer());
    return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
  },
  remove: async (address) => URL.revokeObjectURL(address),
  size: async (address) => (await (await fetch(address)).blob()).size,
};
