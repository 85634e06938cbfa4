import type { Files } from './files.types';

/** In the browser, written files are in-memory blobs that last until the tab is closed. */
export const files: Files = {
  write: async (_name, base64, mime) =>
    URL.createObjectURL(await (await fetch(`data:${mime};base64,${base64}`)).blob()),
  read: async (uri) => {
    const bytes = new Uint8Array(await (await fetch(uri)).arrayBuffer());
    return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
  },
  remove: async (uri) => URL.revokeObjectURL(uri),
  size: async (uri) => (await (await fetch(uri)).blob()).size,
  typeOf: (uri) =>
    fetch(uri).then(
      async (response) => (await response.blob()).type || undefined,
      () => undefined,
    ),
};
