/** Registers fonts without waiting for them. Until a font has loaded, text uses another font and icons are blank. */
export async function loadFontFiles(files: Readonly<Record<string, unknown>>): Promise<void> {
  for (const [name, file] of Object.entries(files)) {
    const face = new FontFace(name, `url(${JSON.stringify(urlOf(file))})`, {
      display: /icon/i.test(name) ? 'block' : 'swap',
    });
    document.fonts.add(face);
    // The light font weight is not preloaded: the first screens don't use it, and the browser fetches it on demand.
    if (/light/i.test(name)) continue;
    void face.load().catch(() => console.warn(`the font ${name} could not be loaded`));
  }
}

/** The bundler turns an imported asset into either a URL or an object with a `uri`. */
const urlOf = (file: unknown) => (typeof file === 'string' ? file : (file as { uri: string }).uri);
