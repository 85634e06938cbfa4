/** A remote image's size in pixels. Rejects if the image cannot be loaded. */
export async function remoteImageSize(uri: string, headers?: Record<string, string>) {
  const image = new Image();
  // An image element cannot send headers. If there are any, fetch the image instead.
  image.src = headers ? URL.createObjectURL(await (await fetch(uri, { headers })).blob()) : uri;
  try {
    await image.decode();
    return { width: image.naturalWidth, height: image.naturalHeight };
  } finally {
    if (headers) URL.revokeObjectURL(image.src);
  }
}
