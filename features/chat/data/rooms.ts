import type { ConversationsState, Room } from './conversationsState';
import { getMessage } from './messageMap';
import { lastIds } from './sortedIds';
import type { ChatMessage, LastMessage } from './types';

/**
 * Describes a contiguous page of messages: the newest ones, those on one side of `anchorId`, or those around a message.
 * - `isEnd`: the server has no more in that direction.
 * - `isSettled`: the subscriptions were active before the request, so no later message can have been missed.
 * - `newestHeld`: the newest confirmed message in the cache when the page was requested.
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

/** Whether any segment of the room has more than one chunk of ids. */
export const isLarge = ({ ids }: Room) => Object.values(ids).some((chunks) => chunks.length > 1);

/** The segment of the history that the room shows. */
export const visibleSegment = (room: Room) => (room.ids.island.length > 0 ? 'island' : 'newest');

/** The newest cached message that passes `test`. */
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

/** Sorts messages oldest first. Equal timestamps are ordered by server id. */
export function compareMessages(one: LastMessage, other: LastMessage): number {
  const byNumber = (Number(one.messageId) || Infinity) - (Number(other.messageId) || Infinity);
  return (
    one.sortDate - other.sortDate ||
    byNumber ||
    (one.messageId < other.messageId ? -1 : Number(one.messageId !== other.messageId))
  );
}

/** Whether the server has the message, even if its copy has not arrived yet. */
export const isOnServer = ({ received, isSending, resend }: LastMessage) => received || (!isSending && !resend);

/** A message's client id, which is its key until the server returns it. */
export const clientId = (message: LastMessage) => message.backEndId ?? message.messageId;

/** Whether the message has a server id. A live message may arrive without one. */
export const hasServerId = ({ messageId, backEndId }: LastMessage) => messageId !== backEndId;

/** Whether the server has returned the message, or at least its server id. */
export const isConfirmed = (message: LastMessage) => message.received || hasServerId(message);

/** Senders choose client ids freely, so a client id identifies a message only with its author and conversation. */
export function isSameMessage(one: LastMessage | null | undefined, other: LastMessage): boolean {
  if (!one) return false;
  if (hasServerId(one) && hasServerId(other)) return one.messageId === other.messageId;
  return (
    one.backEndId === other.backEndId &&
    one.conversationId === other.conversationId &&
    one.user?.userId === other.user?.userId
  );
}

/** Whether a message was deleted here or elsewhere. A stale page must not bring it back. */
export const isDeleted = ({ deletions, deletedMessageIds }: ConversationsState, message: LastMessage) =>
  isSameMessage(deletions[clientId(message)], message) || deletedMessageIds.includes(message.messageId);
