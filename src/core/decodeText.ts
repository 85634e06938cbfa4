/** Undoes the encoding of a part of an address; a text that was not encoded so stays as it is. */
export function decodeText(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
