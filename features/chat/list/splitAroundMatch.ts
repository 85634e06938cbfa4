import { splitText } from '@/src/core/splitText';
import { searchPattern } from '../messages/textParts';

/** Maximum characters kept before the match, so that the match is within the row's visible lines. */
const MAX_PREFIX_LENGTH = 40;

/** Splits a text around the first match of `search`. A long prefix is shortened with an ellipsis, at a space if possible. */
export function splitAroundMatch(text: string, search: string): [before: string, hit: string, after: string] {
  const start = search ? text.search(searchPattern(search)) : -1;
  if (start === -1) return [text, '', ''];
  const end = start + search.length;
  const [hidden, prefix] = splitText(text.slice(0, start), -MAX_PREFIX_LENGTH);
  const before = hidden ? `…${prefix.slice(Math.max(0, prefix.indexOf(' ')))}` : prefix;
  return [before, text.slice(start, end), text.slice(end)];
}
