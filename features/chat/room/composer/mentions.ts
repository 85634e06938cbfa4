import { foldText } from '@/src/core/foldText';
import { getFullName } from '@/src/core/getFullName';
import type { ChatUser } from '../../data/types';

/** A mention being typed: the index of its "@", its end, and the matching members. */
export type Mention = { start: number; end: number; candidates: readonly ChatUser[] };

/** The caret position after a text change: the end of the changed range. */
export function caretAfter(before: string, after: string): number {
  const most = Math.min(before.length, after.length);
  let same = 0;
  while (same < most && before.at(-1 - same) === after.at(-1 - same)) same += 1;
  return after.length - same;
}

/** Finds the mention being typed: the text from the last "@" to the caret, if it is an incomplete member name. */
export function findMention(text: string, caret: number, members: readonly ChatUser[]): Mention | undefined {
  const start = text.lastIndexOf('@', caret - 1);
  if (start === -1 || caret === 0) return undefined;
  const query = foldText(text.slice(start + 1, caret));
  const named = members.map((member) => ({ member, name: foldText(getFullName(member)) }));
  if (query && !named.some(({ name }) => name.slice(0, -1).startsWith(query))) return undefined;
  return {
    start,
    end: caret,
    candidates: named.filter(({ name }) => name.includes(query)).map(({ member }) => member),
  };
}

/** Completes a mention with the member's full name and a space. Returns the new text and caret position. */
export function completeMention(
  text: string,
  { start, end }: Mention,
  member: ChatUser,
): { text: string; caret: number } {
  const name = getFullName(member);
  const rest = text.slice(end);
  const gap = rest.startsWith(' ') ? '' : ' ';
  return { text: text.slice(0, start + 1) + name + gap + rest, caret: start + 1 + name.length + 1 };
}
