/**
 * Adds the slash after the second digit of a typed birthday. Erasing the slash also erases that digit.
 * Typing a slash after the added one changes nothing.
 */
export function typeBirthday(text: string, before: string): string {
  if (text === `${before}/` && before.endsWith('/')) return before;
  if (text.length !== 2 || text.endsWith('/')) return text;
  if (before.length === 1) return `${text}/`;
  return before.length === 3 ? text.charAt(0) : text;
}
