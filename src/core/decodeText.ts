/** Like `decodeURIComponent`, but returns malformed input unchanged instead of throwing. */
export function decodeText(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
