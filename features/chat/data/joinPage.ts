import type { ConversationsState, Part } from './conversationsState';
import { RoomEditor } from './RoomEditor';
import { compareMessages, isDeleted, isConfirmed, isOnServer, type Page, roomOf } from './rooms';
import { addId } from './sortedIds';
import type { ChatMessage } from './types';

/** Joins pages of the back end to what is held, so that the history never has a hole that nobody knows of. */
class PageEditor extends RoomEditor {
  /** Nothing changes when the page no longer touches what is held. */
  join(messages: readonly ChatMessage[], page: Page): boolean {
    const sorted = messages.filter((message) => !isDeleted(this.state, message)).sort(compareMessages);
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

  /** Whether a message lies in the stretch that the newest part covers without a hole. */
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
   * A piece that ends with the newest message begins here. When messages are missing between what is held and this
   * piece, what is older goes: all that is left is whole.
   */
  private startAnewAt(first?: ChatMessage, isOldest = false) {
    const { certain } = this;
    if (!first || isOldest || (certain && compareMessages(first, certain) <= 0)) return;
    for (const part of ['newest', 'later'] as const) this.letGo(part, (message) => compareMessages(message, first) < 0);
  }

  /** Where a message stands among others that surely follow each other. */
  private partOf(id: string): 'newest' | 'island' | undefined {
    if (this.holds('newest', id) && this.isCovered(this.get(id)!)) return 'newest';
    return this.holds('island', id) ? 'island' : undefined;
  }

  private partFor(sorted: readonly ChatMessage[], page: Page): 'newest' | 'island' | undefined {
    if (page.from === 'older' || page.from === 'newer') return this.partOf(page.anchorId);
    const [first, last] = [sorted[0], sorted.at(-1)];
    if (page.from === 'newest') {
      this.removeDeletedEnd(last, page.newestHeld);
      this.startAnewAt(first, page.isEnd);
      this.catchUp(last ?? null, page.isSettled);
      return 'newest';
    }
    this.leaveIsland();
    return last && this.isCovered(last) ? 'newest' : 'island';
  }

  /** Nothing is missing any more up to a message, and with it up to the last one that has come live. */
  private catchUp(last: ChatMessage | null, isSettled = false) {
    this.certainUpTo = isSettled ? undefined : last;
    this.isBehind = false;
    this.move('later');
  }

  /**
   * The lists tell the ids of the newest messages, newest first. A room that holds all of them, back to what was certain,
   * has missed nothing, and shows at once what has come live since.
   */
  confirm(newestIds: readonly string[], isSettled: boolean) {
    const place = this.certain ? newestIds.indexOf(this.certain.messageId) : -1;
    const since = newestIds.slice(0, place + 1);
    if (place === -1 || !since.every((id) => this.get(id))) return;
    // Some may be held for another reason, such as a search.
    for (const id of since) this.ids.newest = addId(this.ids.newest, id, this.compare);
    this.catchUp(this.get(newestIds[0]!)!, isSettled);
  }

  /** What was held when the page was asked for, and would stand after its newest message, has been deleted meanwhile. */
  private removeDeletedEnd(last: ChatMessage | undefined, newestHeld: ChatMessage | undefined) {
    if (!newestHeld) return;
    const isKnown = (message: ChatMessage) => isOnServer(message) && isConfirmed(message);
    const isGone = (message: ChatMessage) =>
      isKnown(message) && compareMessages(message, newestHeld) <= 0 && (!last || compareMessages(message, last) > 0);
    for (const message of [...this.list('newest'), ...this.list('later')])
      if (isGone(message)) this.remove(message.messageId);
  }

  /** What should be in a page, and is not, has been deleted meanwhile. */
  private removeGhosts(part: Part, sorted: readonly ChatMessage[], page: Page) {
    const ids = new Set(sorted.map(({ messageId }) => messageId));
    const anchor = 'anchorId' in page ? this.get(page.anchorId) : undefined;
    const start = page.from === 'newer' ? anchor : sorted[0];
    const end = page.from === 'older' ? anchor : sorted.at(-1);
    if (!end || !(start || page.isEnd)) return;
    const isAfterStart = (id: string) =>
      (page.from !== 'newer' && page.isEnd) || compareMessages(this.get(id)!, start!) > 0;
    const isBeforeEnd = (id: string) => compareMessages(this.get(id)!, end) < 0;
    const near = this.ids[part].filter((piece) => isAfterStart(piece.at(-1)!) && isBeforeEnd(piece[0]!)).flat();
    for (const id of near)
      if (!ids.has(id) && isAfterStart(id) && isBeforeEnd(id) && isOnServer(this.get(id)!)) this.remove(id);
  }

  /** The island ends when it has grown up to the newest part, or to the newest message. */
  private joinParts(isAtEnd: boolean) {
    const island = this.list('island');
    const [start, last] = [island[0], island.at(-1)];
    if (!start || !last || !(isAtEnd || this.isCovered(last))) return;
    this.startAnewAt(start);
    if (this.certainUpTo !== undefined && !this.isCovered(last)) this.certainUpTo = last;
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
