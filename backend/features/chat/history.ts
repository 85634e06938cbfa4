import { DAY, MINUTE } from '../../time.ts';
import { seededRandom } from '../../world/colleagues.ts';
import { idOf } from '../../world/library/content.ts';
import { CHAT_TYPES } from '../../world/library/supportedTypes.ts';
import type { Library } from '../../world/library/library.ts';
import type { Person } from '../../world/people.ts';
import type { Conversation, Member, Message, MessageName } from './conversation.ts';
import { referenceTo } from './references.ts';
import { type Line, SHADES, DIALOGUES } from './dialogues.ts';

/** The time of the first demo messages of a day (08:00 UTC), in minutes after midnight. */
const OPENING_TIME_MINUTES = 8 * 60;
/** The length of the daily period with demo messages (08:00 to 20:00 UTC), in minutes. */
const WORKING_DAY_MINUTES = 12 * 60;

/** Returns a past time between 08:00 and 20:00 UTC. `minutesAgo` counts back from 20:00 yesterday and skips nights. */
export function workingTime(minutesAgo: number): number {
  const today = Math.floor(Date.now() / DAY) * DAY;
  return (
    today -
    (Math.floor(minutesAgo / WORKING_DAY_MINUTES) + 1) * DAY +
    (OPENING_TIME_MINUTES + WORKING_DAY_MINUTES - (minutesAgo % WORKING_DAY_MINUTES)) * MINUTE
  );
}

type HistoryOptions = {
  seed: number;
  conversationId: string;
  people: readonly Person[];
  language: 'en' | 'fr';
  count: number;
  firstId: number;
  minutesAgo: number;
  url: string;
  library: Library;
};

const isSupported = (line: Line, { library }: HistoryOptions) =>
  typeof line === 'string' || !('shared' in line) || CHAT_TYPES.includes(library.find(idOf(line.shared))!.type);

/** Converts a line of a demo dialogue to message data, in the format that the app sends. */
function dataOf(
  line: Line,
  { url, library }: HistoryOptions,
  fill: (text: string) => string,
): Pick<Message, 'type' | 'data' | 'reference'> {
  if (typeof line === 'string') return { type: 'TEXT', data: { text: fill(line) } };
  if ('answer' in line) return { type: 'TEXT', data: { text: fill(line.answer) } };
  if ('shared' in line)
    return { type: 'REFERENCE', data: {}, reference: referenceTo(library.find(idOf(line.shared))!) };
  const picture = (name: string) => ({
    url: `${url}/media/pictures/${encodeURIComponent(name)}.svg`,
    name: `${name}.svg`,
    size: '2048',
    mime: 'image/svg+xml',
    dimensions: { width: 900, height: 1200 },
  });
  if ('gallery' in line)
    return {
      type: 'ATTACHMENT',
      data: { attachements: line.gallery.map((name) => ({ payload: picture(name) })), type: 'image' },
    };
  if ('picture' in line)
    return { type: 'ATTACHMENT', data: { attachement: { type: 'image', payload: picture(line.picture) } } };
  const payload =
    'file' in line
      ? {
          url: `${url}/media/files/${encodeURIComponent(line.file)}`,
          name: line.file,
          size: String(line.size),
          mime: 'application/pdf',
        }
      : { url: `${url}/media/sounds/note.wav`, name: 'note.wav', size: String(line.sound), mime: 'audio/wav' };
  return { type: 'ATTACHMENT', data: { attachement: { type: 'file' in line ? 'file' : 'audio', payload } } };
}

/** Generates the demo history of a conversation, deterministically from its seed. */
export function generateHistory(options: HistoryOptions): Message[] {
  const { seed, conversationId, people, language, count, firstId, minutesAgo } = options;
  const { products, days } = DIALOGUES[language];
  const exchanges = DIALOGUES[language].exchanges.filter((lines) => lines.every((line) => isSupported(line, options)));
  const messages: Message[] = [];
  let minutes = 0;
  for (let turn = 0; messages.length < count; turn += 1) {
    let draw = 0;
    const pick = <T>(from: readonly T[]): T => from[seededRandom(seed * 7919 + turn, draw++, from.length)]!;
    // Takes every 7th dialogue. Unless their number is a multiple of 7, all are used before one repeats.
    const exchange = exchanges[(seed + turn * 7) % exchanges.length]!;
    const speakers = [pick(people), pick(people), pick(people)];
    const [host, guest = host] = [...new Set([...speakers, ...people])];
    const words: Record<string, string> = {
      product: pick(products),
      day: pick(days),
      shade: pick(SHADES),
      number: String(5 + seededRandom(seed, turn, 60)),
      member: `@${guest!.profile.firstName} ${guest!.profile.lastName}`,
    };
    minutes += 20 + seededRandom(seed, turn + 1, 300);
    for (const [index, line] of exchange.entries()) {
      if (messages.length === count) break;
      const author = index % 2 === 0 ? host! : guest!;
      const messageId = firstId + messages.length;
      const isAnswer = typeof line === 'object' && 'answer' in line;
      const content = dataOf(line, options, (text) => text.replace(/\{(\w+)\}/g, (_, word: string) => words[word]!));
      minutes += 1 + seededRandom(seed + index, turn, 4);
      messages.push({
        ...content,
        messageId,
        backEndId: `m${messageId}`,
        conversationId,
        author,
        date: minutes,
        ...(isAnswer && { parentId: messageId - 1 }),
      });
    }
  }
  for (const message of messages) message.date = workingTime(minutesAgo + minutes - message.date);
  return messages;
}

export type PageArguments = MessageName & {
  skip: number;
  limit?: number | null;
  type?: Message['type'] | null;
  messagesAround?: boolean | null;
  messagesAroundBackEndId?: boolean | null;
  higherThanMessageId?: string | null;
  higherThanMessageBackendId?: string | null;
  lowerThanMessageId?: string | null;
  lowerThanMessageBackendId?: string | null;
};

const MAX_PAGE_SIZE = 100;
const MAX_COMMENTS = 500;

/** Returns one page of the messages that a member may read, newest first. */
export function readPage(conversation: Conversation, member: Member, wanted: PageArguments): Message[] {
  const begin = conversation.firstReadableIndex(member);
  const limit = Math.min(wanted.limit ?? 26, conversation.type === 'COMMENT' ? MAX_COMMENTS : MAX_PAGE_SIZE);
  /** The index of the message with this `messageId` or `backEndId`. */
  const placeOf = (messageId?: string | number | null, backEndId?: string | null) => {
    const id = Number(messageId) || conversation.find({ backEndId })?.messageId;
    return id === undefined ? undefined : conversation.indexOf(id);
  };
  const slice = (from: number, to: number) =>
    conversation.messages.slice(Math.max(begin, from), Math.max(begin, to)).toReversed();

  if (wanted.messageId || wanted.backEndId) {
    const place = placeOf(wanted.messageId, wanted.backEndId);
    if (place === undefined) return [];
    if (wanted.messagesAround || wanted.messagesAroundBackEndId)
      return slice(place - Math.floor(limit / 2), place + Math.ceil(limit / 2));
    return slice(place, place + 1).filter(
      ({ messageId, backEndId }) => String(messageId) === wanted.messageId || backEndId === wanted.backEndId,
    );
  }
  if (wanted.higherThanMessageId || wanted.higherThanMessageBackendId) {
    const place = placeOf(wanted.higherThanMessageId, wanted.higherThanMessageBackendId);
    if (place === undefined) return [];
    const next = conversation.messages[place];
    const isItself =
      next &&
      (String(next.messageId) === wanted.higherThanMessageId || next.backEndId === wanted.higherThanMessageBackendId);
    const end = conversation.messages.length;
    return slice(Math.max(place + (isItself ? 1 : 0), end - limit), end);
  }
  const isBounded = Boolean(wanted.lowerThanMessageId || wanted.lowerThanMessageBackendId);
  const end = isBounded
    ? placeOf(wanted.lowerThanMessageId, wanted.lowerThanMessageBackendId)
    : conversation.messages.length;
  if (end === undefined) return [];
  if (!wanted.type) return slice(end - wanted.skip - limit, end - wanted.skip);
  const found: Message[] = [];
  for (let index = end - 1; index >= begin && found.length < wanted.skip + limit; index -= 1) {
    if (conversation.messages[index]!.type === wanted.type) found.push(conversation.messages[index]!);
  }
  return found.slice(wanted.skip);
}
