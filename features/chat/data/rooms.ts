import type { ConversationsState, Room } from './conversationsState';
import { getMessage } from './messageMap';
import { lastIds } from './sortedIds';
import type { ChatMessage, LastMessage } from './types';

/**
 * Messages that the back end gave in one piece: the newest ones, those next to the message `anchorId` on one side of
 * it, or those around a message. `isEnd`: the back end has no more in that direction. `isSettled`: live events have
 * surely arrived since before the page was written. `newestHeld`: the newest message of the back end that was held when
 * the page was asked for.
 */
export type Page =
  | { from: 'newest'; isEnd?: boolean; isSettled?: boolean; newestHeld?: ChatMessage }
  | { from: 'around'; isEnd?: undefined }
  | { from: 'older' | 'newer'; anchorId: string; isEnd: boolean };

const EMPTY_ROOM: Room = {
  ids: { newest: [], island: [], later: [], media: [] },
  hasOlder: { newest: true, island: true },
  isBehind: false,
  isStale: false,
};

export const roomOf = (state: ConversationsState, conversationId: string): Room =>
  state.rooms[conversationId] ?? EMPTY_ROOM;

/** Whether more is held than one piece of ids. */
export const isLarge = ({ ids }: Room) => Object.values(ids).some((pieces) => pieces.length > 1);

/** The part of the history that the room shows. */
export const shownPart = (room: Room) => (room.ids.island.length > 0 ? 'island' : 'newest');

/** The newest message that is held, or of those that pass the test. */
export function newestMessage(
  state: ConversationsState,
  conversationId: string,
  test: (message: ChatMessage) => boolean = () => true,
) {
  const { later, newest } = roomOf(state, conversationId).ids;
  const find = (id: string) => getMessage(state.messages, id)!;
  return [later, newest]
    .flatMap((ids) => lastIds(ids, 1, (id) => test(find(id))).map(find))
    .sort(compareMessages)
    .at(-1);
}

/** Oldest first; of two that came in the same millisecond, the one that the back end numbered first. */
export function compareMessages(one: LastMessage, other: LastMessage): number {
  const byNumber = (Number(one.messageId) || Infinity) - (Number(other.messageId) || Infinity);
  return (
    one.sortDate - other.sortDate ||
    byNumber ||
    (one.messageId < other.messageId ? -1 : Number(one.messageId !== other.messageId))
  );
}

/** The back end has it, though perhaps not returned it yet. */
export const isOnServer = ({ received, isSending, resend }: LastMessage) => received || (!isSending && !resend);

/** The key of a message that the back end has not returned yet. */
export const clientId = (message: LastMessage) => message.backEndId ?? message.messageId;

/** It has a server id. A live message may arrive without one. */
export const isNumbered = ({ messageId, backEndId }: LastMessage) => messageId !== backEndId;

/** The back end has returned it, or at least its server id. */
export const isConfirmed = (message: LastMessage) => message.received || isNumbered(message);

/** Senders choose their client ids freely, so a client id identifies a message only together with its author and conversation. */
export function isSameMessage(one: LastMessage | null | undefined, other: LastMessage): boolean {
  if (!one) return false;
  if (isNumbered(one) && isNumbered(other)) return one.messageId === other.messageId;
  return (
    one.backEndId === other.backEndId &&
    one.conversationId === other.conversationId &&
    one.user?.userId === other.user?.userId
  );
}

/** The user has deleted it, or somebody else has: a page that was written before must not bring it back. */
export const isDeleted = ({ deletions, deletedMessageIds }: ConversationsState, message: LastMessage) =>
  isSameMessage(deletions[clientId(message)], message) || deletedMessageIds.includes(message.messageId);
