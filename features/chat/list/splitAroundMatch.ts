/** Maximum characters kept before the match, so that the match is within the row's visible lines. */
const MAX_PREFIX_LENGTH = 40;

/** Splits a text around the first match of `search`. A long prefix is shortened with an ellipsis. */
export function splitAroundMatch(text: string, search: string): [before: string, hit: string, after: string] {
  const start = search ? text.toLowerCase().indexOf(search.toLowerCase()) : -1;
  if (start === -1) return [text, '', ''];
  const end = start + search.length;
  const before = text.slice(0, start);
  const shown =
    before.length > MAX_PREFIX_LENGTH
      ? `…${before.slice(before.indexOf(' ', before.length - MAX_PREFIX_LENGTH))}`
      : before;
  return [shown, text.slice(start, end), text.slice(end)];
}
