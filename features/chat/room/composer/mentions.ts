import { foldText } from '@/src/core/foldText';
import { getFullName } from '@/src/core/getFullName';
import type { ChatUser } from '../../data/types';

/** A mention that is being written: where its "@" stands, where it ends, and who may be meant. */
export type Mention = { start: number; end: number; candidates: readonly ChatUser[] };

/** Where the caret stands after a text has been changed: behind what is new. */
export function caretAfter(before: string, after: string): number {
  const most = Math.min(before.length, after.length);
  let same = 0;
  while (same < most && before.at(-1 - same) === after.at(-1 - same)) same += 1;
  return after.length - same;
}

/** Looks at what stands between the last "@" and the caret: the beginning of a name, but not a whole one. */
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

/** The text with the whole name in it and a blank behind, and where the caret goes on. */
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
