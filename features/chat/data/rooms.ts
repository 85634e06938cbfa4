import type { ConversationsState, Room } from './conversationsState';
import { getMessage } from './messageMap';
import { lastIds } from './sortedIds';
import type { ChatMessage, LastMessage } from './types';

/** Where a loaded page of consecutive messages belongs in the conversation's history. */
export type Page =
  | {
      from: 'newest';
      /** True if the server has no older messages. */
      isEnd?: boolean;
      /** True if all subscriptions were active before the request, so that no newer message can be missed. */
      isSettled?: boolean;
      /** The newest cached message that the server had confirmed when the page was requested. */
      newestHeld?: ChatMessage;
    }
  | { from: 'around'; isEnd?: undefined }
  | {
      from: 'older' | 'newer';
      /** The cached message from which the page continues. */
      anchorId: string;
      /** True if the server has no more messages in this direction. */
      isEnd: boolean;
    };

const EMPTY_ROOM: Room = {
  ids: { newest: [], island: [], later: [], media: [] },
  hasOlder: { newest: true, island: true },
  isBehind: false,
  isStale: false,
};

export const roomOf = (state: ConversationsState, conversationId: string): Room =>
  state.rooms[conversationId] ?? EMPTY_ROOM;

/** Whether a conversation has many cached messages: more than about 256. */
export const isLarge = ({ ids }: Room) => Object.values(ids).some((chunks) => chunks.length > 1);

/** The room shows the newest messages or, after a jump to an old message, the messages around it (`island`). */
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

/** Whether the server has the message with its current text. False while a send or edit is pending or has failed. */
export const isOnServer = ({ received, isSending, resend }: LastMessage) => received || (!isSending && !resend);

/** The id that the sending device gave the message. Falls back to the server's id if the device gave none. */
export const clientId = (message: LastMessage) => message.backEndId ?? message.messageId;

/** Until the server has assigned an id, both fields hold the id that the sending device chose. */
export const hasServerId = ({ messageId, backEndId }: LastMessage) => messageId !== backEndId;

/** Whether the server has confirmed the message, by returning it or at least by assigning an id. */
export const isConfirmed = (message: LastMessage) => message.received || hasServerId(message);

/** Whether two records are copies of the same message. */
export function isSameMessage(one: LastMessage | null | undefined, other: LastMessage): boolean {
  if (!one) return false;
  if (hasServerId(one) && hasServerId(other)) return one.messageId === other.messageId;
  // Two devices may choose the same `backEndId`, so the conversation and author must match too.
  return (
    one.backEndId === other.backEndId &&
    one.conversationId === other.conversationId &&
    one.user?.userId === other.user?.userId
  );
}

/** Whether the user or someone else deleted the message. A stale response must not bring it back. */
export const isDeleted = ({ deletions, deletedMessageIds }: ConversationsState, message: LastMessage) =>
  isSameMessage(deletions[clientId(message)], message) || deletedMessageIds.includes(message.messageId);
