/** The field's value after an edit: typing the second digit adds the slash, and erasing the slash also erases that digit. */
export function typeBirthday(text: string, before: string): string {
  if (text.length !== 2) return text;
  if (before.length === 1) return `${text}/`;
  return before.length === 3 ? text.charAt(0) : text;
}
