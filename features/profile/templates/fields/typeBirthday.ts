/** What stands in the field after typing: the slash comes by itself after the day, and goes with the day's last digit. */
export function typeBirthday(text: string, before: string): string {
  if (before.endsWith('/') && text === before.slice(0, -1)) return text.slice(0, -1);
  const digits = text.replace(/\D/g, '').slice(0, 4);
  return digits.length < 2 ? digits : `${digits.slice(0, 2)}/${digits.slice(2)}`;
}
