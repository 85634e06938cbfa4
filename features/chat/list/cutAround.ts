/** How many characters stand before the hit, so that it is on the first lines of its row. */
const BEFORE = 40;

/** A text in three parts: before the first place at which it holds `search`, that place, and what follows. */
export function cutAround(text: string, search: string): [before: string, hit: string, after: string] {
  const start = search ? text.toLowerCase().indexOf(search.toLowerCase()) : -1;
  if (start === -1) return [text, '', ''];
  const end = start + search.length;
  const before = text.slice(0, start);
  const shown = before.length > BEFORE ? `…${before.slice(before.indexOf(' ', before.length - BEFORE))}` : before;
  return [shown, text.slice(start, end), text.slice(end)];
}
