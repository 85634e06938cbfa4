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
      /** Whether all subscriptions were active when the page was requested. If not, newer messages may be missing. */
      isSettled?: boolean;
      /** True if the app has reconnected since it requested the page: newer messages may have been missed. */
      isOutdated?: boolean;
      /** The newest message from the server that was already cached before the page was requested. */
      newestHeld?: ChatMessage;
    }
  | { from: 'around'; isEnd?: undefined }
  | {
      from: 'older' | 'newer';
      /** The id of a cached message. The page contains the messages just before or just after that message. */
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

/** Whether a conversation has many cached messages. One chunk holds up to 256 message ids. */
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

/** Whether the server has assigned an id. Until then, `messageId` holds the sending device's id (`backEndId`). */
export const hasServerId = ({ messageId, backEndId }: Pick<LastMessage, 'messageId' | 'backEndId'>) =>
  messageId !== backEndId;

/** Whether the server has the message. An edit of its text may still be unsent. */
export const isConfirmed = (message: LastMessage) => message.received || hasServerId(message);

/** Whether two records are copies of the same message. */
export function isSameMessage(one: LastMessage | null | undefined, other: LastMessage): boolean {
  if (!one) return false;
  if (hasServerId(one) && hasServerId(other)) return one.messageId === other.messageId;
  // Two devices may choose the same `backEndId` for different messages, so compare conversation and author too.
  return (
    one.backEndId === other.backEndId &&
    one.conversationId === other.conversationId &&
    one.user?.userId === other.user?.userId
  );
}

/** Whether a message was deleted, by anyone. A response that is out of date may still contain the message. */
export const isDeleted = ({ deletions, deletedMessageIds }: ConversationsState, message: LastMessage) =>
  isSameMessage(deletions[clientId(message)], message) || deletedMessageIds.includes(message.messageId);
