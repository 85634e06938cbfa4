import { without } from '@/src/core/objects';
import type { ConversationsState, Segment, Room } from './conversationsState';
import { allMessages, getMessage, removeMessage, setMessage } from './messageMap';
import {
  clientId,
  compareMessages,
  hasServerId,
  isDeleted,
  isConfirmed,
  isOnServer,
  isSameMessage,
  roomOf,
} from './rooms';
import { addId, lastIds, removeId } from './sortedIds';
import type { ChatMessage } from './types';

/** The number of messages to persist per conversation. */
const MAX_PERSISTED_MESSAGES = 20;
const EMPTY_LIST: readonly never[] = [];
const SEGMENTS: readonly Segment[] = ['newest', 'island', 'later', 'media'];

/** A mutable copy of one conversation's cached messages, for reducers. `done()` returns the new state. */
export class RoomEditor {
  private messages;
  private unsent;
  protected ids: Record<Segment, Room['ids'][Segment]>;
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

  /** Finds the cached copy of a message, by its server id or by the `backEndId` that the sending device chose. */
  copyOf(message: ChatMessage) {
    return [this.get(message.messageId), this.get(clientId(message))].find((held) => isSameMessage(held, message));
  }

  protected list(segment: Segment): ChatMessage[] {
    return this.ids[segment].flatMap((chunk) => chunk.map((id) => this.get(id)!));
  }

  /** Finds the oldest message from the server in a message list. Ignores optimistic copies. */
  protected oldest(segment: Segment): ChatMessage | undefined {
    for (const chunk of this.ids[segment]) {
      const id = chunk.find((each) => this.get(each)!.received);
      if (id !== undefined) return this.get(id);
    }
    return undefined;
  }

  protected holds(segment: Segment, id: string) {
    return this.get(id) !== undefined && removeId(this.ids[segment], id, this.compare) !== this.ids[segment];
  }

  /** Removes a message id from all lists, and returns the names of the lists that contained the id. */
  private unlink(id: string): Segment[] {
    if (!this.get(id)) return [];
    return SEGMENTS.filter((segment) => {
      const before = this.ids[segment];
      this.ids[segment] = removeId(before, id, this.compare);
      return this.ids[segment] !== before;
    });
  }

  /** Caches a message, replacing any earlier copy. `segment` names a list to add the message to, e.g. 'newest'. */
  put(incoming: ChatMessage, segment?: Segment) {
    const message = this.withEdit(incoming);
    const segments = new Set([...this.unlink(message.messageId), ...(segment ? [segment] : [])]);
    const key = clientId(message);
    if (key !== message.messageId && isSameMessage(this.get(key), message)) {
      for (const earlier of this.unlink(key)) segments.add(earlier);
      this.messages = removeMessage(this.messages, key);
    }
    segments.delete('media');
    if (message.data.attachement || message.data.attachements?.length) segments.add('media');
    this.messages = setMessage(this.messages, message);
    this.changed.add(message.messageId);
    for (const name of segments) this.ids[name] = addId(this.ids[name], message.messageId, this.compare);
    if (message.received) this.dropUnsent(message);
    else this.unsent = { ...this.unsent, [key]: message };
  }

  private dropUnsent(message: ChatMessage) {
    const key = clientId(message);
    if (isSameMessage(this.unsent[key], message)) this.unsent = without(this.unsent, key);
  }

  /** Adds a message that is not cached yet: a new message, or an old message that was just edited. */
  add(message: ChatMessage) {
    const first = this.oldest('newest');
    const isInLoadedRange = first ? !this.hasOlder.newest || compareMessages(message, first) > 0 : !message.isUpdated;
    if (!message.received) this.put(message, isConfirmed(message) ? undefined : 'newest');
    else this.put(message, isInLoadedRange ? (this.isBehind ? 'later' : 'newest') : undefined);
  }

  /** Replaces a cached message with a newer copy. */
  update(message: ChatMessage) {
    const before = this.copyOf(message);
    this.put(message);
    if (message.received && before && !before.received) this.keepPendingAfter(before, message);
  }

  /** Removes the optimistic message `sent`: the server's `copy` is already cached, under another id. */
  replacePending(sent: ChatMessage, copy: ChatMessage) {
    this.remove(sent.messageId);
    this.keepPendingAfter(sent, copy);
  }

  /** Later messages that are unsent must stay newer than the message just sent, even if the server's clock is ahead. */
  private keepPendingAfter(sent: ChatMessage, copy: ChatMessage) {
    Object.values(this.unsent)
      .filter((each) => each.conversationId === this.conversationId && !hasServerId(each))
      .filter(({ sortDate }) => sortDate > sent.sortDate && sortDate <= copy.sortDate)
      .sort(compareMessages)
      .forEach((waiting, index) => this.put({ ...waiting, sortDate: copy.sortDate + 1 + index }));
  }

  /** Caches a message, e.g. a search result, without showing it in the room. */
  hold(message: ChatMessage) {
    const before = this.copyOf(message);
    const { lastContiguous } = this;
    this.put(message);
    if (before && !before.received) this.certainUpTo = lastContiguous;
  }

  /** Caches a page of messages that have attachments: the page older than `before`, or else the newest page. */
  holdMedia(messages: readonly ChatMessage[], before: ChatMessage | undefined) {
    const [end, start] = [before ?? messages[0], messages.at(-1)];
    const isInPage = (message: ChatMessage) =>
      start && end && compareMessages(message, start) > 0 && compareMessages(message, end) < 0;
    // If the page lacks a cached message from the page's date range, the server has deleted that message.
    const isGone = (held: ChatMessage) =>
      held.received && isInPage(held) && !messages.some((message) => isSameMessage(held, message));
    for (const held of this.list('media')) if (held.type === 'ATTACHMENT' && isGone(held)) this.remove(held.messageId);
    for (const message of messages) if (!isDeleted(this.state, message)) this.hold(message);
    if (before === this.mediaFrom) this.mediaFrom = messages.at(-1) ?? null;
  }

  /** Marks the cached messages as possibly out of date, after a reconnect or restart. */
  markEventsMissed() {
    this.certainUpTo = this.lastContiguous;
    this.mediaFrom = undefined;
    this.isBehind = true;
    this.isStale = true;
  }

  markFresh() {
    this.isStale = false;
  }

  remove(id: string) {
    const message = this.get(id);
    if (!message) return;
    this.unlink(id);
    this.messages = removeMessage(this.messages, id);
    this.dropUnsent(message);
    // The next page of attachments cannot start at a removed message. Start again at the newest page.
    if (this.mediaFrom?.messageId === id) this.mediaFrom = undefined;
  }

  /** Removes all messages of the conversation, including search results. Keeps unsent messages. */
  clear() {
    for (const message of allMessages(this.messages))
      if (message.conversationId === this.conversationId && isOnServer(message)) this.remove(message.messageId);
    this.startOver();
  }

  /** Evicts the messages that match `isDropped` from the list `segment`. Keeps messages that are not sent yet. */
  protected evict(segment: Segment, isDropped: (message: ChatMessage) => boolean) {
    for (const message of this.list(segment)) {
      const isLocalOnly = !isOnServer(message) && !isConfirmed(message);
      if (isLocalOnly || !isDropped(message)) continue;
      this.ids[segment] = removeId(this.ids[segment], message.messageId, this.compare);
      if (segment === 'newest' || segment === 'island') this.hasOlder[segment] = true;
      // The server has this message, but not the user's edit. Keep the message cached, so that the edit is not lost.
      if (!isOnServer(message)) continue;
      this.dropUnsent(message);
      if (!SEGMENTS.some((name) => this.holds(name, message.messageId)))
        this.messages = removeMessage(this.messages, message.messageId);
    }
  }

  returnToNewest() {
    this.evict('island', () => true);
  }

  /** Keeps only the newest `amount` messages and all unsent ones. */
  crop(amount: number) {
    this.returnToNewest();
    const kept = new Set(lastIds(this.ids.newest, amount));
    this.evict('newest', ({ messageId }) => !kept.has(messageId));
  }

  /** Evicts all but the newest messages. Otherwise, a conversation that is never opened would keep growing. */
  shrink(amount = MAX_PERSISTED_MESSAGES) {
    this.crop(amount);
    this.evict('later', () => true);
    this.evict('media', ({ messageId }) => !this.holds('newest', messageId));
    this.mediaFrom = undefined;
  }

  /** Evicts everything except unsent messages, as if the conversation had not been loaded yet. */
  startOver() {
    this.shrink(0);
    this.hasOlder = { newest: true, island: true };
    this.isBehind = false;
    this.certainUpTo = undefined;
  }

  /** The cached history may have gaps after this message. Null if gaps are possible everywhere. */
  get lastContiguous(): ChatMessage | null {
    if (this.certainUpTo !== undefined) return this.certainUpTo;
    const [id] = lastIds(this.ids.newest, 1, (each) => this.get(each)!.received);
    return id === undefined ? null : this.get(id)!;
  }

  /** Applies the user's unsent edit to a message from the server, so that a reload does not undo the edit. */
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

  /** The messages to persist for this conversation. Returns the same array when unchanged, to avoid a storage write. */
  private recent(): readonly ChatMessage[] {
    const { lastContiguous } = this;
    const before = this.state.recentMessages[this.conversationId] ?? EMPTY_LIST;
    if (lastContiguous === null) return before.length > 0 ? EMPTY_LIST : before;
    // For speed, look up unchanged messages in `before`, not in the much larger message cache.
    const earlier = new Map(before.map((message) => [message.messageId, message]));
    const find = (id: string) => (this.changed.has(id) ? undefined : earlier.get(id)) ?? this.get(id)!;
    // Don't test `received` instead: it is false while an edit of a sent message is pending.
    const isContiguous = (message: ChatMessage) =>
      isConfirmed(message) && compareMessages(message, lastContiguous) <= 0;
    const recent = lastIds(this.ids.newest, MAX_PERSISTED_MESSAGES, (id) => isContiguous(find(id))).map(find);
    return recent.length === before.length && recent.every((message, index) => message === before[index])
      ? before
      : recent;
  }

  done(): ConversationsState {
    const { state, conversationId, messages, ids, hasOlder, isBehind, isStale, certainUpTo, mediaFrom } = this;
    const recent = this.recent();
    const isStored = recent === (state.recentMessages[conversationId] ?? EMPTY_LIST);
    return {
      ...state,
      messages,
      unsentMessages: this.unsent,
      rooms: { ...state.rooms, [conversationId]: { ids, hasOlder, isBehind, isStale, certainUpTo, mediaFrom } },
      recentMessages: isStored ? state.recentMessages : { ...state.recentMessages, [conversationId]: recent },
    };
  }
}

/** Runs `change` on one conversation's messages and returns the new state. */
export function updateRoomMessages(
  state: ConversationsState,
  conversationId: string,
  change: (room: RoomEditor) => void,
): ConversationsState {
  const room = new RoomEditor(state, conversationId);
  change(room);
  return room.done();
}
