/** Formats a birthday as it is typed: the second digit adds the slash, and erasing the slash erases that digit too. */
export function typeBirthday(text: string, before: string): string {
  if (text.length !== 2) return text;
  if (before.length === 1) return `${text}/`;
  return before.length === 3 ? text.charAt(0) : text;
}
