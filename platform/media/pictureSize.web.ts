/** A remote picture's own width and height in pixels. Fails when it cannot be read. */
export async function pictureSize(address: string, headers?: Record<string, string>) {
  const picture = new Image();
  // Browsers send no headers with a picture of their own accord.
  picture.src = headers ? URL.createObjectURL(await (await fetch(address, { headers })).blob()) : address;
  try {
    await picture.decode();
    return { width: picture.naturalWidth, height: picture.naturalHeight };
  } finally {
    if (headers) URL.revokeObjectURL(picture.src);
  }
}
