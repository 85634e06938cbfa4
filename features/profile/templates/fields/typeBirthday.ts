/** Adds the slash after the second digit of a typed birthday. Erasing the slash also erases that digit. */
export function typeBirthday(text: string, before: string): string {
  if (text.length !== 2) return text;
  if (before.length === 1) return `${text}/`;
  return before.length === 3 ? text.charAt(0) : text;
}
