import { without } from '@/src/core/objects';
import type { ConversationsState, Part, Room } from './conversationsState';
import { getMessage, removeMessage, setMessage } from './messageMap';
import { clientId, compareMessages, isDeleted, isConfirmed, isOnServer, isSameMessage, roomOf } from './rooms';
import { addId, lastIds, removeId } from './sortedIds';
import type { ChatMessage } from './types';

/** How many messages of a conversation lie on the device. */
const STORED = 20;
const NOTHING: readonly never[] = [];
const PARTS: readonly Part[] = ['newest', 'island', 'later', 'media'];

/** Changes one conversation's messages, step by step, and gives the new state at the end. */
export class RoomEditor {
  private messages;
  private unsent;
  protected ids: Record<Part, Room['ids'][Part]>;
  protected hasOlder: Room['hasOlder'];
  protected isBehind: boolean;
  private isStale: boolean;
  private readonly changed = new Set<string>();
  protected certainUpTo: Room['certainUpTo'];
  private mediaFrom: Room['mediaFrom'];
  protected readonly state: ConversationsState;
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
    this.isStale = room.isStale;
    this.certainUpTo = room.certainUpTo;
    this.mediaFrom = room.mediaFrom;
  }

  protected readonly compare = (one: string, other: string) => compareMessages(this.get(one)!, this.get(other)!);

  get(id: string) {
    return getMessage(this.messages, id);
  }

  /** The held copy of a message, under either of its ids. */
  copyOf(message: ChatMessage) {
    return [this.get(message.messageId), this.get(clientId(message))].find((held) => isSameMessage(held, message));
  }

  protected list(part: Part): ChatMessage[] {
    return this.ids[part].flatMap((piece) => piece.map((id) => this.get(id)!));
  }

  /** Of what the back end has returned: messages that only this device knows stand before and after any hole. */
  protected oldest(part: Part): ChatMessage | undefined {
    for (const piece of this.ids[part]) {
      const id = piece.find((each) => this.get(each)!.received);
      if (id !== undefined) return this.get(id);
    }
    return undefined;
  }

  protected holds(part: Part, id: string) {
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
    const key = clientId(message);
    if (key !== message.messageId && isSameMessage(this.get(key), message)) {
      for (const earlier of this.unlink(key)) parts.add(earlier);
      this.messages = removeMessage(this.messages, key);
    }
    parts.delete('media');
    if (message.data.attachement || message.data.attachements?.length) parts.add('media');
    this.messages = setMessage(this.messages, message);
    this.changed.add(message.messageId);
    for (const name of parts) this.ids[name] = addId(this.ids[name], message.messageId, this.compare);
    if (message.received) this.dropUnsent(message);
    else this.unsent = { ...this.unsent, [key]: message };
  }

  private dropUnsent(message: ChatMessage) {
    const key = clientId(message);
    if (isSameMessage(this.unsent[key], message)) this.unsent = without(this.unsent, key);
  }

  /**
   * Adds a message that has just come or is being sent. One from a time that is not held is held by itself: it shows
   * when its page has come. So does an old one that was changed here and not sent.
   */
  add(message: ChatMessage) {
    const first = this.oldest('newest');
    const isHeldTime = first ? !this.hasOlder.newest || compareMessages(message, first) > 0 : !message.isUpdated;
    if (!message.received) this.put(message, isConfirmed(message) ? undefined : 'newest');
    else this.put(message, isHeldTime ? (this.isBehind ? 'later' : 'newest') : undefined);
  }

  /** Stores a new copy of a message that is held. */
  renew(message: ChatMessage) {
    const before = this.copyOf(message);
    this.put(message);
    if (message.received && before && !before.received) this.keepBehind(before, message);
  }

  /** The back end's copy had come without the client id, so it was not known to be this pending message. */
  giveWay(sent: ChatMessage, copy: ChatMessage) {
    this.remove(sent.messageId);
    this.keepBehind(sent, copy);
  }

  /** What was written after a message that has just arrived, and is still on its way, stays behind it: also when the back end's clock is ahead of this device's. */
  private keepBehind(sent: ChatMessage, copy: ChatMessage) {
    Object.values(this.unsent)
      .filter(
        ({ conversationId, messageId, backEndId, isSending }) =>
          conversationId === this.conversationId && messageId === backEndId && isSending,
      )
      .filter(({ sortDate }) => sortDate > sent.sortDate && sortDate <= copy.sortDate)
      .sort(compareMessages)
      .forEach((waiting, index) => this.put({ ...waiting, sortDate: copy.sortDate + 1 + index }));
  }

  /**
   * Holds a message that has come by itself, as a search brings it. One that was written here may stand behind others that
   * have been missed: nothing is certain because of it.
   */
  hold(message: ChatMessage) {
    const before = this.copyOf(message);
    const { certain } = this;
    this.put(message);
    if (before && !before.received) this.certainUpTo = certain;
  }

  /** Holds a page of messages that carry media, newest first: the newest ones, or those before a message. */
  holdMedia(messages: readonly ChatMessage[], before: ChatMessage | undefined) {
    const [end, start] = [before ?? messages[0], messages.at(-1)];
    const isInPage = (message: ChatMessage) =>
      start && end && compareMessages(message, start) > 0 && compareMessages(message, end) < 0;
    // What belongs in the page and is missing from it has been deleted.
    const isGone = (held: ChatMessage) =>
      held.received && isInPage(held) && !messages.some((message) => isSameMessage(held, message));
    for (const held of this.list('media')) if (held.type === 'ATTACHMENT' && isGone(held)) this.remove(held.messageId);
    for (const message of messages) if (!isDeleted(this.state, message)) this.hold(message);
    if (before === this.mediaFrom) this.mediaFrom = messages.at(-1) ?? null;
  }

  /** Live events may have been missed. */
  fallBehind() {
    this.certainUpTo = this.certain;
    this.mediaFrom = undefined;
    this.isBehind = true;
    this.isStale = true;
  }

  markRenewed() {
    this.isStale = false;
  }

  remove(id: string) {
    const message = this.get(id);
    if (!message) return;
    this.unlink(id);
    this.messages = removeMessage(this.messages, id);
    this.dropUnsent(message);
    // The next page of media cannot be requested relative to a deleted message.
    if (this.mediaFrom?.messageId === id) this.mediaFrom = undefined;
  }

  /** Removes everything, also what is not sent. */
  clear() {
    for (const part of PARTS) for (const id of this.ids[part].flat()) this.remove(id);
    for (const { conversationId, messageId } of Object.values(this.unsent))
      if (conversationId === this.conversationId) this.remove(messageId);
  }

  /**
   * Lets go of messages that the back end can give again; those that another part needs stay held, and so does one whose new
   * text is still to be sent.
   */
  protected letGo(part: Part, isDropped: (message: ChatMessage) => boolean) {
    for (const message of this.list(part)) {
      const isOnlyHere = !isOnServer(message) && !isConfirmed(message);
      if (isOnlyHere || !isDropped(message)) continue;
      this.ids[part] = removeId(this.ids[part], message.messageId, this.compare);
      if (part === 'newest' || part === 'island') this.hasOlder[part] = true;
      if (!isOnServer(message)) continue;
      this.dropUnsent(message);
      if (!PARTS.some((name) => this.holds(name, message.messageId)))
        this.messages = removeMessage(this.messages, message.messageId);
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

  /** Keeps as much as lies on the device: a conversation that is live for days, and never opened, grows and grows. */
  shrink(amount = STORED) {
    this.crop(amount);
    this.letGo('later', () => true);
    this.letGo('media', ({ messageId }) => !this.holds('newest', messageId));
    this.mediaFrom = undefined;
  }

  /** Keeps only what is not sent; the history begins anew with what comes next. */
  startOver() {
    this.shrink(0);
    this.hasOlder = { newest: true, island: true };
    this.isBehind = false;
    this.certainUpTo = undefined;
  }

  /** The newest message up to which what is held has no hole; null when nothing is certain. */
  get certain(): ChatMessage | null {
    if (this.certainUpTo !== undefined) return this.certainUpTo;
    const [id] = lastIds(this.ids.newest, 1, (each) => this.get(each)!.received);
    return id === undefined ? null : this.get(id)!;
  }

  /** A text that the user has changed stands until the back end has it, or the user gives it up. */
  private withEdit(copy: ChatMessage): ChatMessage {
    const held = this.copyOf(copy);
    if (!copy.received || !held?.isTextUnsent || held.data.text === copy.data.text) return copy;
    const { text, richText } = held.data;
    const { isTextUnsent, isSending, resend } = held;
    return {
      ...copy,
      data: { ...copy.data, text, richText },
      isUpdated: true,
      received: false,
      isTextUnsent,
      isSending,
      resend,
    };
  }

  /** What lies on the device of this conversation; the same list while nothing in it changes, so that it is not written again. */
  private recent(): readonly ChatMessage[] {
    const { certain } = this;
    const before = this.state.recentMessages[this.conversationId] ?? NOTHING;
    if (certain === null) return before.length > 0 ? NOTHING : before;
    // Mostly these are the messages of last time and one more: looking up each of them would cost more than all the rest.
    const earlier = new Map(before.map((message) => [message.messageId, message]));
    const find = (id: string) => (this.changed.has(id) ? undefined : earlier.get(id)) ?? this.get(id)!;
    // Also one whose new text has not come back yet: without it there would be a hole.
    const isCertain = (message: ChatMessage) => isConfirmed(message) && compareMessages(message, certain) <= 0;
    const recent = lastIds(this.ids.newest, STORED, (id) => isCertain(find(id))).map(find);
    return recent.length === before.length && recent.every((message, index) => message === before[index])
      ? before
      : recent;
  }

  done(): ConversationsState {
    const { state, conversationId, messages, ids, hasOlder, isBehind, isStale, certainUpTo, mediaFrom } = this;
    const recent = this.recent();
    const isStored = recent === (state.recentMessages[conversationId] ?? NOTHING);
    return {
      ...state,
      messages,
      unsentMessages: this.unsent,
      rooms: { ...state.rooms, [conversationId]: { ids, hasOlder, isBehind, isStale, certainUpTo, mediaFrom } },
      recentMessages: isStored ? state.recentMessages : { ...state.recentMessages, [conversationId]: recent },
    };
  }
}

/** Changes the messages of one conversation. */
export function editRoom(
  state: ConversationsState,
  conversationId: string,
  change: (room: RoomEditor) => void,
): ConversationsState {
  const room = new RoomEditor(state, conversationId);
  change(room);
  return room.done();
}
