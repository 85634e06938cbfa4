import type { ConversationsState, Segment } from './conversationsState';
import { RoomEditor } from './RoomEditor';
import { clientId, compareMessages, isDeleted, isConfirmed, isOnServer, type Page, roomOf } from './rooms';
import { addId } from './sortedIds';
import type { ChatMessage } from './types';

/** Merges pages of messages from the server into a conversation's cached history. */
class PageEditor extends RoomEditor {
  /** The ids that have left the cache: the server has deleted the message, or has given it another id. */
  readonly removedIds: string[] = [];

  remove(id: string) {
    super.remove(id);
    this.removedIds.push(id);
  }

  /** Adds a page to the cached history. Returns false if the message next to the page (`anchorId`) is not cached. */
  merge(messages: readonly ChatMessage[], page: Page): boolean {
    const sorted = messages.filter((message) => !isDeleted(this.state, message)).sort(compareMessages);
    const segment = this.segmentFor(sorted, page);
    if (!segment) return false;
    const first = this.oldest(segment);
    const isFirst = !first || (sorted[0] !== undefined && compareMessages(sorted[0], first) <= 0);
    this.removeDeletedInPage(segment, sorted, page);
    for (const message of sorted) this.put(message, segment);
    if (page.from !== 'newer' && (isFirst || page.isEnd)) this.hasOlder[segment] = !page.isEnd;
    if (segment === 'island') this.mergeIntoNewest(page.from === 'newer' && page.isEnd);
    return true;
  }

  /** Whether a message lies in the recent part of the history that is cached without gaps. */
  private isCovered(message: ChatMessage) {
    const [first, { lastContiguous }] = [this.oldest('newest'), this];
    return (
      first !== undefined &&
      lastContiguous !== null &&
      compareMessages(message, first) >= 0 &&
      compareMessages(message, lastContiguous) <= 0
    );
  }

  /** Evicts the cached messages older than `first`, if there may be a gap between them and `first`. */
  private evictBeforeGap(first?: ChatMessage, isOldest = false) {
    const { lastContiguous } = this;
    if (!first || isOldest || (lastContiguous && compareMessages(first, lastContiguous) <= 0)) return;
    for (const segment of ['newest', 'later'] as const)
      this.evict(segment, (message) => compareMessages(message, first) < 0);
  }

  /** Finds the list that contains a message: `newest` or, after a jump to an old message, `island`. */
  private segmentContaining(id: string): 'newest' | 'island' | undefined {
    if (this.holds('newest', id) && this.isCovered(this.get(id)!)) return 'newest';
    return this.holds('island', id) ? 'island' : undefined;
  }

  private segmentFor(sorted: readonly ChatMessage[], page: Page): 'newest' | 'island' | undefined {
    if (page.from === 'older' || page.from === 'newer') return this.segmentContaining(page.anchorId);
    const [first, last] = [sorted[0], sorted.at(-1)];
    if (page.from === 'newest') {
      this.removeDeletedEnd(last, page.newestHeld);
      this.evictBeforeGap(first, page.isEnd);
      if (page.isOutdated) this.certainUpTo = last ?? null;
      else this.catchUp(last ?? null, page.isSettled);
      return 'newest';
    }
    this.returnToNewest();
    return last && this.isCovered(last) ? 'newest' : 'island';
  }

  /** Shows the new messages that were hidden after a reconnect (`later`): no earlier message is missing any more. */
  private catchUp(last: ChatMessage | null, isSettled = false) {
    this.certainUpTo = isSettled ? undefined : last;
    this.isBehind = false;
    this.moveToNewest('later');
  }

  /** Checks after a reconnect whether the cache lacks any of `newestIds`. If not, shows the hidden new messages. */
  checkForMissed(newestIds: readonly string[], isSettled: boolean) {
    const place = this.lastContiguous ? newestIds.indexOf(this.lastContiguous.messageId) : -1;
    const since = newestIds.slice(0, place + 1);
    if (place === -1 || !since.every((id) => this.get(id))) return;
    // Some of these messages may be cached only as search results. Add them to the `newest` list.
    for (const id of since) this.ids.newest = addId(this.ids.newest, id, this.compare);
    this.catchUp(this.get(newestIds[0]!)!, isSettled);
  }

  /** Removes cached messages that are newer than the server's last message: the server has deleted them. */
  private removeDeletedEnd(last: ChatMessage | undefined, newestHeld: ChatMessage | undefined) {
    if (!newestHeld) return;
    const isKnown = (message: ChatMessage) => isOnServer(message) && isConfirmed(message);
    // Messages newer than `newestHeld` are not gone: they arrived during the request.
    const isGone = (message: ChatMessage) =>
      isKnown(message) && compareMessages(message, newestHeld) <= 0 && (!last || compareMessages(message, last) > 0);
    for (const message of [...this.list('newest'), ...this.list('later')])
      if (isGone(message)) this.remove(message.messageId);
  }

  /** Removes messages that the server has deleted: the page covers their dates but does not contain them. */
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

  /** After a jump to an old message, merges `island` into `newest` once no message between them is missing. */
  private mergeIntoNewest(isAtEnd: boolean) {
    const island = this.list('island');
    const [start, last] = [island[0], island.at(-1)];
    if (!start || !last || !(isAtEnd || this.isCovered(last))) return;
    this.evictBeforeGap(start);
    if (this.certainUpTo !== undefined && !this.isCovered(last)) this.certainUpTo = last;
    const first = this.oldest('newest');
    if (!first || compareMessages(start, first) <= 0) this.hasOlder.newest = this.hasOlder.island;
    this.moveToNewest('island');
    this.hasOlder.island = true;
  }

  /** Moves all message ids from the list `segment` to the list of the newest messages. */
  private moveToNewest(segment: 'island' | 'later') {
    for (const id of this.ids[segment].flat()) this.ids.newest = addId(this.ids.newest, id, this.compare);
    this.ids[segment] = [];
  }
}

/** Adds a page to a conversation's cached history. Also returns which cached messages the server has deleted. */
export function mergePage(
  state: ConversationsState,
  conversationId: string,
  messages: readonly ChatMessage[],
  page: Page,
): { merged: ConversationsState; deletedIds: readonly string[] } {
  const room = new PageEditor(state, conversationId);
  if (!room.merge(messages, page)) return { merged: state, deletedIds: [] };
  // The page may have a removed message after all: at an earlier date, or under its new server id.
  const pageIds = new Set(messages.flatMap((message) => [message.messageId, clientId(message)]));
  return { merged: room.done(), deletedIds: room.removedIds.filter((id) => !pageIds.has(id)) };
}

export function checkForMissedMessages(
  state: ConversationsState,
  conversationId: string,
  newestIds: readonly string[],
  isSettled: boolean,
): ConversationsState {
  const { isBehind, certainUpTo } = roomOf(state, conversationId);
  if (!isBehind && certainUpTo === undefined) return state;
  const room = new PageEditor(state, conversationId);
  room.checkForMissed(newestIds, isSettled);
  return room.done();
}
