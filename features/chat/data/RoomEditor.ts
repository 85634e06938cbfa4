import { type ConversationsState, type Part, type Room, without } from './conversationsState';
import { getMessage, removeMessage, setMessage } from './messageMap';
import { clientId, compareMessages, isOnServer, type Page, roomOf } from './rooms';
import { addId, lastIds, removeId } from './sortedIds';
import type { ChatMessage } from './types';

/** How many messages of a conversation lie on the device. */
const STORED = 20;
const PARTS: readonly Part[] = ['newest', 'island', 'later', 'media'];

/**
 * Changes one conversation's messages, step by step, and gives the new state at the end. It joins pages and live messages
 * so that the history never has a hole that nobody knows of.
 */
export class RoomEditor {
  private messages;
  private unsent;
  private ids: Record<Part, Room['ids'][Part]>;
  private hasOlder: Room['hasOlder'];
  private isBehind: boolean;
  private readonly changed = new Set<string>();
  private certainUpTo: Room['certainUpTo'];
  private readonly state: ConversationsState;
  private readonly conversationId: string;

  constructor(state: ConversationsState, conversationId: string) {
    const room = roomOf(state, conversationId);
    this.state = state;
    this.conversationId = conversationId;
    this.messages = state.messages;
    this.unsent = state.unsentMessages;
    this.ids = { ...room.ids };
    this.hasOlder = { ...room.hasOlder };
    this.isBehind = room.isBehind;
    this.certainUpTo = room.certainUpTo;
  }

  private readonly compare = (one: string, other: string) => compareMessages(this.get(one)!, this.get(other)!);

  get(id: string) {
    return getMessage(this.messages, id);
  }

  private list(part: Part): ChatMessage[] {
    return this.ids[part].flatMap((piece) => piece.map((id) => this.get(id)!));
  }

  private oldest(part: Part) {
    const id = this.ids[part][0]?.[0];
    return id === undefined ? undefined : this.get(id);
  }

  private holds(part: Part, id: string) {
    return this.get(id) !== undefined && removeId(this.ids[part], id, this.compare) !== this.ids[part];
  }

  /** Takes an id out of every part; tells which ones held it. */
  private unlink(id: string): Part[] {
    if (!this.get(id)) return [];
    return PARTS.filter((part) => {
      const before = this.ids[part];
      this.ids[part] = removeId(before, id, this.compare);
      return this.ids[part] !== before;
    });
  }

  /** Stores a message where its earlier copies stood, under either of its ids, and in `part`. */
  put(incoming: ChatMessage, part?: Part) {
    const message = this.withEdit(incoming);
    const parts = new Set([...this.unlink(message.messageId), ...(part ? [part] : [])]);
    if (message.backEndId && message.backEndId !== message.messageId) {
      for (const earlier of this.unlink(message.backEndId)) parts.add(earlier);
      this.messages = removeMessage(this.messages, message.backEndId);
    }
    parts.delete('media');
    if (message.data.attachement || message.data.attachements?.length) parts.add('media');
    this.messages = setMessage(this.messages, message);
    this.changed.add(message.messageId);
    for (const name of parts) this.ids[name] = addId(this.ids[name], message.messageId, this.compare);
    const key = clientId(message);
    this.unsent = message.received ? without(this.unsent, key) : { ...this.unsent, [key]: message };
  }

  /**
   * Adds a message that has just come or is being sent. One from a time that is not held is held by itself: it shows
   * when its page has come.
   */
  add(message: ChatMessage) {
    const first = this.oldest('newest');
    const isOwnNews = !message.received && !message.isUpdated;
    const isHeldTime = first ? !this.hasOlder.newest || compareMessages(message, first) > 0 : !message.isUpdated;
    const part = message.received && this.isBehind ? 'later' : 'newest';
    this.put(message, isOwnNews || isHeldTime ? part : undefined);
  }

  /** Live events may have been missed. */
  fallBehind() {
    this.certainUpTo = this.certain;
    this.isBehind = true;
  }

  remove(id: string) {
    const message = this.get(id);
    if (!message) return;
    this.unlink(id);
    this.messages = removeMessage(this.messages, id);
    this.unsent = without(this.unsent, clientId(message));
  }

  /** Removes everything, also what is not sent. */
  clear() {
    for (const part of PARTS) for (const id of this.ids[part].flat()) this.remove(id);
    for (const { conversationId, messageId } of Object.values(this.unsent)) if (conversationId === this.conversationId) this.remove(messageId);
  }

  /** Lets go of messages that the back end can give again; those of the media pages stay held. */
  private letGo(part: 'newest' | 'island' | 'later', isDropped: (message: ChatMessage) => boolean) {
    for (const message of this.list(part)) {
      if (!isOnServer(message) || !isDropped(message)) continue;
      this.ids[part] = removeId(this.ids[part], message.messageId, this.compare);
      if (part !== 'later') this.hasOlder[part] = true;
      this.unsent = without(this.unsent, clientId(message));
      if (!PARTS.some((name) => this.holds(name, message.messageId))) this.messages = removeMessage(this.messages, message.messageId);
    }
  }

  leaveIsland() {
    this.letGo('island', () => true);
  }

  /** Keeps the newest `amount` messages and everything that is not sent. */
  crop(amount: number) {
    this.leaveIsland();
    const kept = new Set(lastIds(this.ids.newest, amount));
    this.letGo('newest', ({ messageId }) => !kept.has(messageId));
  }

  /** Joins a piece of history. False when it no longer touches what is held. */
  merge(messages: readonly ChatMessage[], page: Page): boolean {
    const sorted = messages.filter(({ messageId }) => !this.state.deletedMessageIds.includes(messageId)).sort(compareMessages);
    const part = this.partFor(sorted, page);
    if (!part) return false;
    const first = this.oldest(part);
    const isFirst = !first || (sorted[0] !== undefined && compareMessages(sorted[0], first) <= 0);
    this.removeGhosts(part, sorted, page);
    for (const message of sorted) this.put(message, part);
    if (page.from !== 'newer' && (isFirst || page.isEnd)) this.hasOlder[part] = !page.isEnd;
    if (part === 'island') this.joinParts(page.from === 'newer' && page.isEnd);
    return true;
  }

  /** The newest message up to which what is held has no hole; null when nothing is certain. */
  get certain(): ChatMessage | null {
    if (this.certainUpTo !== undefined) return this.certainUpTo;
    const [id] = lastIds(this.ids.newest, 1, (each) => this.get(each)!.received);
    return id === undefined ? null : this.get(id)!;
  }

  /** Whether a message lies in the stretch that the newest part covers without a hole. */
  private isCovered(message: ChatMessage) {
    const [first, { certain }] = [this.oldest('newest'), this];
    return first !== undefined && certain !== null && compareMessages(message, first) >= 0 && compareMessages(message, certain) <= 0;
  }

  /**
   * A piece that ends with the newest message begins here. When messages are missing between what is held and this
   * piece, what is older goes: all that is left is whole.
   */
  private startAnewAt(first?: ChatMessage, isOldest = false) {
    const { certain } = this;
    if (!first || isOldest || (certain && compareMessages(first, certain) <= 0)) return;
    for (const part of ['newest', 'later'] as const) this.letGo(part, (message) => compareMessages(message, first) < 0);
  }

  private partFor(sorted: readonly ChatMessage[], page: Page): 'newest' | 'island' | undefined {
    if (page.from === 'older' || page.from === 'newer') return (['newest', 'island'] as const).find((part) => this.holds(part, page.anchorId));
    const [first, last] = [sorted[0], sorted.at(-1)];
    if (page.from === 'newest') {
      this.startAnewAt(first, page.isEnd);
      this.certainUpTo = page.isSettled ? undefined : (last ?? null);
      this.isBehind = false;
      this.move('later');
      return 'newest';
    }
    this.leaveIsland();
    return last && this.isCovered(last) ? 'newest' : 'island';
  }

  /** What should be in a page, and is not, has been deleted meanwhile. */
  private removeGhosts(part: Part, sorted: readonly ChatMessage[], page: Page) {
    const ids = new Set(sorted.map(({ messageId }) => messageId));
    const [first, last] = [sorted[0], sorted.at(-1)];
    if (!first || !last) return;
    const isAfterStart = (id: string) => (page.from !== 'newer' && page.isEnd) || compareMessages(this.get(id)!, first) > 0;
    const isBeforeEnd = (id: string) => compareMessages(this.get(id)!, last) < 0;
    const near = this.ids[part].filter((piece) => isAfterStart(piece.at(-1)!) && isBeforeEnd(piece[0]!)).flat();
    for (const id of near) if (!ids.has(id) && isAfterStart(id) && isBeforeEnd(id) && isOnServer(this.get(id)!)) this.remove(id);
  }

  /** A text that the user has changed stands until the back end has it, or the user gives it up. */
  private withEdit(copy: ChatMessage): ChatMessage {
    const held = this.get(copy.messageId) ?? (copy.backEndId ? this.get(copy.backEndId) : undefined);
    const isWaiting = copy.received && held?.isUpdated && !held.received && (held.isSending || held.resend);
    if (!isWaiting || held.data.text === copy.data.text) return copy;
    const { text, richText } = held.data;
    return { ...copy, data: { ...copy.data, text, richText }, isUpdated: true, received: false, isSending: held.isSending, resend: held.resend };
  }

  /** The island ends when it has grown up to the newest part, or to the newest message. */
  private joinParts(isAtEnd: boolean) {
    const island = this.list('island');
    const [start, last] = [island[0], island.at(-1)];
    if (!start || !last || !(isAtEnd || this.isCovered(last))) return;
    this.startAnewAt(start);
    if (this.certainUpTo !== undefined) this.certainUpTo = last;
    const first = this.oldest('newest');
    if (!first || compareMessages(start, first) <= 0) this.hasOlder.newest = this.hasOlder.island;
    this.move('island');
    this.hasOlder.island = true;
  }

  /** Joins a part to the newest one. */
  private move(part: 'island' | 'later') {
    for (const id of this.ids[part].flat()) this.ids.newest = addId(this.ids.newest, id, this.compare);
    this.ids[part] = [];
  }

  /** What lies on the device of this conversation. */
  private recent(): readonly ChatMessage[] {
    const { certainUpTo } = this;
    if (certainUpTo === null) return [];
    // Mostly these are the messages of last time and one more: looking up each of them would cost more than all the rest.
    const earlier = new Map(this.state.recentMessages[this.conversationId]?.map((message) => [message.messageId, message]));
    const find = (id: string) => (this.changed.has(id) ? undefined : earlier.get(id)) ?? this.get(id)!;
    const isCertain = (message: ChatMessage) => message.received && (!certainUpTo || compareMessages(message, certainUpTo) <= 0);
    return lastIds(this.ids.newest, STORED, (id) => isCertain(find(id))).map(find);
  }

  done(): ConversationsState {
    const { state, conversationId, messages, ids, hasOlder, isBehind, certainUpTo } = this;
    return {
      ...state,
      messages,
      unsentMessages: this.unsent,
      rooms: { ...state.rooms, [conversationId]: { ids, hasOlder, isBehind, certainUpTo } },
      recentMessages: { ...state.recentMessages, [conversationId]: this.recent() },
    };
  }
}
