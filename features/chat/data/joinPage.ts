import type { ConversationsState, Segment } from './conversationsState';
import { RoomEditor } from './RoomEditor';
import { compareMessages, isDeleted, isConfirmed, isOnServer, type Page, roomOf } from './rooms';
import { addId } from './sortedIds';
import type { ChatMessage } from './types';

/**
 * Merges pages of messages from the server into a conversation's cached history, and tracks where messages may still be
 * missing.
 */
class PageEditor extends RoomEditor {
  /**
   * Merges a page of messages into the cached history. Returns false and changes nothing if the message used as the
   * page's cursor is no longer in that history.
   */
  join(messages: readonly ChatMessage[], page: Page): boolean {
    const sorted = messages.filter((message) => !isDeleted(this.state, message)).sort(compareMessages);
    const segment = this.segmentFor(sorted, page);
    if (!segment) return false;
    const first = this.oldest(segment);
    const isFirst = !first || (sorted[0] !== undefined && compareMessages(sorted[0], first) <= 0);
    this.removeDeletedInPage(segment, sorted, page);
    for (const message of sorted) this.put(message, segment);
    if (page.from !== 'newer' && (isFirst || page.isEnd)) this.hasOlder[segment] = !page.isEnd;
    if (segment === 'island') this.mergeIsland(page.from === 'newer' && page.isEnd);
    return true;
  }

  /** Whether a message's date falls within the recent history that is cached without gaps. */
  private isCovered(message: ChatMessage) {
    const [first, { certain }] = [this.oldest('newest'), this];
    return (
      first !== undefined &&
      certain !== null &&
      compareMessages(message, first) >= 0 &&
      compareMessages(message, certain) <= 0
    );
  }

  /**
   * If there may be a gap between a loaded page and the older cached messages, evicts those older messages. `first` is
   * the page's oldest message.
   */
  private evictBeforeGap(first?: ChatMessage, isOldest = false) {
    const { certain } = this;
    if (!first || isOldest || (certain && compareMessages(first, certain) <= 0)) return;
    for (const segment of ['newest', 'later'] as const)
      this.evict(segment, (message) => compareMessages(message, first) < 0);
  }

  /**
   * Which run of consecutive cached messages contains this message: the most recent ones (`newest`), or those around a
   * message that the user jumped to (`island`).
   */
  private segmentOf(id: string): 'newest' | 'island' | undefined {
    if (this.holds('newest', id) && this.isCovered(this.get(id)!)) return 'newest';
    return this.holds('island', id) ? 'island' : undefined;
  }

  private segmentFor(sorted: readonly ChatMessage[], page: Page): 'newest' | 'island' | undefined {
    if (page.from === 'older' || page.from === 'newer') return this.segmentOf(page.anchorId);
    const [first, last] = [sorted[0], sorted.at(-1)];
    if (page.from === 'newest') {
      this.removeDeletedEnd(last, page.newestHeld);
      this.evictBeforeGap(first, page.isEnd);
      this.catchUp(last ?? null, page.isSettled);
      return 'newest';
    }
    this.leaveIsland();
    return last && this.isCovered(last) ? 'newest' : 'island';
  }

  /**
   * Records that no message up to `last` is missing, and shows the live messages that were hidden while earlier ones
   * were missing.
   */
  private catchUp(last: ChatMessage | null, isSettled = false) {
    this.certainUpTo = isSettled ? undefined : last;
    this.isBehind = false;
    this.move('later');
  }

  /**
   * After a reconnect, checks the server's newest message ids against the cache. If no message was missed, shows the
   * live messages that were hidden pending this check.
   */
  confirm(newestIds: readonly string[], isSettled: boolean) {
    const place = this.certain ? newestIds.indexOf(this.certain.messageId) : -1;
    const since = newestIds.slice(0, place + 1);
    if (place === -1 || !since.every((id) => this.get(id))) return;
    // Add the server's newest messages to the displayed history: some may so far be cached only as search results.
    for (const id of since) this.ids.newest = addId(this.ids.newest, id, this.compare);
    this.catchUp(this.get(newestIds[0]!)!, isSettled);
  }

  /**
   * Removes cached messages that are newer than the server's newest one: they were deleted. Keeps those that arrived
   * while the request was in flight.
   */
  private removeDeletedEnd(last: ChatMessage | undefined, newestHeld: ChatMessage | undefined) {
    if (!newestHeld) return;
    const isKnown = (message: ChatMessage) => isOnServer(message) && isConfirmed(message);
    const isGone = (message: ChatMessage) =>
      isKnown(message) && compareMessages(message, newestHeld) <= 0 && (!last || compareMessages(message, last) > 0);
    for (const message of [...this.list('newest'), ...this.list('later')])
      if (isGone(message)) this.remove(message.messageId);
  }

  /**
   * Removes cached messages that are dated within a loaded page but missing from it: they were deleted on the server.
   */
  private removeDeletedInPage(segment: Segment, sorted: readonly ChatMessage[], page: Page) {
    const ids = new Set(sorted.map(({ messageId }) => messageId));
    const anchor = 'anchorId' in page ? this.get(page.anchorId) : undefined;
    const start = page.from === 'newer' ? anchor : sorted[0];
    const end = page.from === 'older' ? anchor : sorted.at(-1);
    if (!end || !(start || page.isEnd)) return;
    const isAfterStart = (id: string) =>
      (page.from !== 'newer' && page.isEnd) || compareMessages(this.get(id)!, start!) > 0;
    const isBeforeEnd = (id: string) => compareMessages(this.get(id)!, end) < 0;
    const near = this.ids[segment].filter((chunk) => isAfterStart(chunk.at(-1)!) && isBeforeEnd(chunk[0]!)).flat();
    for (const id of near)
      if (!ids.has(id) && isAfterStart(id) && isBeforeEnd(id) && isOnServer(this.get(id)!)) this.remove(id);
  }

  /**
   * Joins the messages around one that the user jumped to (`island`) to the most recent messages (`newest`), once no
   * message is missing between them.
   */
  private mergeIsland(isAtEnd: boolean) {
    const island = this.list('island');
    const [start, last] = [island[0], island.at(-1)];
    if (!start || !last || !(isAtEnd || this.isCovered(last))) return;
    this.evictBeforeGap(start);
    if (this.certainUpTo !== undefined && !this.isCovered(last)) this.certainUpTo = last;
    const first = this.oldest('newest');
    if (!first || compareMessages(start, first) <= 0) this.hasOlder.newest = this.hasOlder.island;
    this.move('island');
    this.hasOlder.island = true;
  }

  /**
   * Moves all message ids from one list of the cached history (see `Segment`) into the list of the most recent
   * messages.
   */
  private move(segment: 'island' | 'later') {
    for (const id of this.ids[segment].flat()) this.ids.newest = addId(this.ids.newest, id, this.compare);
    this.ids[segment] = [];
  }
}

export function joinPage(
  state: ConversationsState,
  conversationId: string,
  messages: readonly ChatMessage[],
  page: Page,
): ConversationsState {
  const room = new PageEditor(state, conversationId);
  return room.join(messages, page) ? room.done() : state;
}

export function confirmRoom(
  state: ConversationsState,
  conversationId: string,
  newestIds: readonly string[],
  isSettled: boolean,
): ConversationsState {
  const { isBehind, certainUpTo } = roomOf(state, conversationId);
  if (!isBehind && certainUpTo === undefined) return state;
  const room = new PageEditor(state, conversationId);
  room.confirm(newestIds, isSettled);
  return room.done();
}
