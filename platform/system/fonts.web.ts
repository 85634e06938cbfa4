/**
 * Makes font files usable under the given family names. Nothing waits for them: texts show in another typeface until
 * theirs has come, and icons stay empty.
 */
export async function loadFontFiles(files: Readonly<Record<string, unknown>>): Promise<void> {
  for (const [name, file] of Object.entries(files)) {
    const face = new FontFace(name, `url(${JSON.stringify(addressOf(file))})`, {
      display: /icon/i.test(name) ? 'block' : 'swap',
    });
    document.fonts.add(face);
    // No page begins with the light typeface: the browser fetches it where a text needs it.
    if (/light/i.test(name)) continue;
    void face.load().catch(() => console.warn(`the font ${name} could not be loaded`));
  }
}

/** The bundler gives a file as its address, or as a record that holds it. */
const addressOf = (file: unknown) => (typeof file === 'string' ? file : (file as { uri: string }).uri);
