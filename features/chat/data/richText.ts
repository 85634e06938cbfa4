import type { ChatUser, MessageData, RichTextPart } from './types';

/** An address and nothing else: a dot inside its host, and only characters that an address may hold. */
const HOST = /^(?:https?:\/\/)?[\w.-]+?\.[\w.-]./;
const ADDRESS = /^[\w.~:/?#[\]@!$&'()*+,;=-]+$/;

/** `length` as it is written: some letters grow when they are folded. */
type Name = { userId: string; mention: string; length: number };

const fold = (text: string) => text.toLowerCase();

const indexes = new WeakMap<readonly ChatUser[], ReadonlyMap<string, readonly Name[]>>();

/** Mentions by their first letter, so that an "@" is compared with a few names and not with all. Made once for each list of people. */
function indexNames(users: readonly ChatUser[]): ReadonlyMap<string, readonly Name[]> {
  const known = indexes.get(users);
  if (known) return known;
  const names = new Map<string, Name[]>();
  for (const { userId, profile } of users) {
    if (!profile?.firstName || !profile.lastName) continue;
    const mention = `@${profile.firstName} ${profile.lastName}`;
    const key = fold(mention.charAt(1));
    if (!names.has(key)) names.set(key, []);
    names.get(key)!.push({ userId, mention: fold(mention), length: mention.length });
  }
  indexes.set(users, names);
  return names;
}

function cutMentions(text: string, users: readonly ChatUser[]): RichTextPart[] {
  const names = indexNames(users);
  const parts: RichTextPart[] = [];
  let done = 0;
  for (let at = text.indexOf('@'); at !== -1; at = text.indexOf('@', Math.max(done, at + 1))) {
    const candidates = names.get(fold(text.charAt(at + 1)));
    const found = candidates?.find(({ mention, length }) => fold(text.slice(at, at + length)) === mention);
    if (!found) continue;
    if (at > done) parts.push({ type: 'text', value: text.slice(done, at) });
    done = at + found.length;
    parts.push({
      type: 'mention',
      value: text.slice(at, done),
      data: { userId: found.userId },
      template: 'MentionTextTemplate',
    });
  }
  if (done < text.length) parts.push({ type: 'text', value: text.slice(done) });
  return parts;
}

/**
 * Cuts a message's text into plain parts, mentions of members, and, when it is nothing but an address, a link. It runs
 * on every message that arrives, so its cost grows with the length of the text and no faster, whatever the text is.
 */
export function parseRichText(text: string, users: readonly ChatUser[] = []): RichTextPart[] {
  if (ADDRESS.test(text) && HOST.test(text)) return [{ type: 'url', value: text, template: 'HyperLinkTextTemplate' }];
  if (!text.includes('@')) return [{ type: 'text', value: text }];
  return cutMentions(text, users);
}

export const withRichText = (data: MessageData, users?: readonly ChatUser[] | null): MessageData =>
  data.text ? { ...data, richText: parseRichText(data.text, users ?? undefined) } : data;
