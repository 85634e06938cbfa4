/** One visible character. Emoji such as flags and families have several code points, and so have some accented letters. */
const CHARACTER = /\p{RI}{2}|.(?:[\p{M}\p{EMod}\u{E0020}-\u{E007F}]|\u200D.)*/gsu;

/**
 * Splits a text at `index`, which counts from the end if it is negative. If that is inside a character, splits before it.
 * Hermes has no `Intl.Segmenter`.
 */
export function splitText(text: string, index: number): [before: string, after: string] {
  const limit = index < 0 ? text.length + index : index;
  let length = 0;
  for (const [character] of text.matchAll(CHARACTER)) {
    if (length + character.length > limit) break;
    length += character.length;
  }
  return [text.slice(0, length), text.slice(length)];
}
