import type { ChatUser, MessageData, RichTextPart } from './types';

/** A message is shown as a link if its whole text, e.g. "example.com", matches both `HOST` and `URL_CHARACTERS`. */
const HOST = /^(?:https?:\/\/)?[\w.-]+?\.[\w.-]./;
const URL_CHARACTERS = /^[\w.~:/?#[\]@!$&'()*+,;=-]+$/;

/** A name to look for in messages: `mention` is in lower case, e.g. "@ann lee". */
type Name = { userId: string; mention: string; length: number };

const fold = (text: string) => text.toLowerCase();

const indexes = new WeakMap<readonly ChatUser[], ReadonlyMap<string, readonly Name[]>>();

/** Groups names by first letter, so that each "@" in a message is compared with few names. Cached per user list. */
function indexNames(users: readonly ChatUser[]): ReadonlyMap<string, readonly Name[]> {
  const known = indexes.get(users);
  if (known) return known;
  const names = new Map<string, Name[]>();
  for (const { userId, profile } of users) {
    if (!profile?.firstName || !profile.lastName) continue;
    const mention = `@${profile.firstName} ${profile.lastName}`;
    const key = fold(mention.charAt(1));
    if (!names.has(key)) names.set(key, []);
    // Store the original name's length, because the lower-case name can be longer: "İ" becomes two characters.
    names.get(key)!.push({ userId, mention: fold(mention), length: mention.length });
  }
  indexes.set(users, names);
  return names;
}

function splitMentions(text: string, users: readonly ChatUser[]): RichTextPart[] {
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

/** Splits a text into plain text and mentions, or returns one link if the text is a URL. Must take linear time. */
export function parseRichText(text: string, users: readonly ChatUser[] = []): RichTextPart[] {
  if (URL_CHARACTERS.test(text) && HOST.test(text))
    return [{ type: 'url', value: text, template: 'HyperLinkTextTemplate' }];
  if (!text.includes('@')) return [{ type: 'text', value: text }];
  return splitMentions(text, users);
}

export const withRichText = (data: MessageData, users?: readonly ChatUser[] | null): MessageData =>
  data.text ? { ...data, richText: parseRichText(data.text, users ?? undefined) } : data;
