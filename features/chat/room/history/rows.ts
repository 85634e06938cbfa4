import { createMessageIdsSelector, selectors } from '../../data/conversations';
import type { ChatConversation } from '../../data/types';

/** A row of the message list. Keeps its object identity until one of its fields changes. */
export type Row = {
  messageId: string;
  /** The list key. Stays the same when an optimistic message gets its server id. */
  key: string;
  /** The previous message's id; -1 for the oldest loaded message. */
  olderId: string | -1;
  /** True for the conversation's newest message. */
  isNewest: boolean;
};

type Root = Parameters<typeof selectors.messageById>[0];
const NO_ROWS: readonly Row[] = [];

const isSame = (one: Row | undefined, other: Row) =>
  one?.messageId === other.messageId &&
  one.key === other.key &&
  one.olderId === other.olderId &&
  one.isNewest === other.isNewest;

/**
 * From this many messages on, the oldest loaded one is hidden until the page before it loads (see
 * `createRowsSelector`). Shorter lists are usually the whole conversation, so they hide nothing.
 */
const MIN_ROWS_TO_HIDE_OLDEST = 20;

/**
 * Creates the selector for a room's message rows, oldest first; use one per room.
 * The oldest loaded message is hidden until the message before it loads, because its row's height depends on that
 * message.
 */
export function createRowsSelector() {
  const selectIds = createMessageIdsSelector();
  let last: readonly unknown[] = [];
  let rows = NO_ROWS;
  return (state: Root, conversationId: string): readonly Row[] => {
    const ids = selectIds(state, conversationId);
    const hasNewer = selectors.hasNewerMessages(state, conversationId);
    const hidesOldest = ids.length >= MIN_ROWS_TO_HIDE_OLDEST && selectors.hasOlderMessages(state, conversationId);
    if (ids === last[0] && hasNewer === last[1] && hidesOldest === last[2]) return rows;
    last = [ids, hasNewer, hidesOldest];
    const stored = new Map(rows.map((row) => [row.messageId, row]));
    const keys = new Set<string>();
    const all = ids.toReversed().map((messageId, index, ordered): Row => {
      const backEndId = selectors.messageById(state, messageId)?.backEndId;
      // The row's key is the id that the sender's app generated (`backEndId`). That id may not be unique, so a
      // duplicate falls back to the server's id.
      const key = backEndId && !Number(backEndId) && !keys.has(backEndId) ? backEndId : messageId;
      keys.add(key);
      const row: Row = {
        messageId,
        key,
        olderId: ordered[index - 1] ?? -1,
        isNewest: !hasNewer && index === ordered.length - 1,
      };
      const earlier = stored.get(messageId);
      return earlier && isSame(earlier, row) ? earlier : row;
    });
    const next = hidesOldest ? all.slice(1) : all;
    if (next.length !== rows.length || next.some((row, index) => row !== rows[index])) rows = next;
    return rows;
  };
}

/** Whether a row holds this message. Matches both the server id and the client id that it had while sending. */
export const isRowOf = ({ messageId, key }: Row, id: string) => id === messageId || id === key;

/** Resolves a client or server id to the message's current id; undefined if it has no row. */
export const currentId = (rows: readonly Row[], id: string): string | undefined =>
  rows.find((row) => isRowOf(row, id))?.messageId;

/** Whether two row lists overlap, i.e. the list grew instead of jumping elsewhere. Assumes that neither has gaps. */
export const isContinued = (before: readonly Row[], after: readonly Row[]) =>
  after.some(({ key }) => key === before[0]?.key) || before.some(({ key }) => key === after[0]?.key);

/**
 * Counts the messages newer than `messageId`. Uses the conversation's newest message ids (`lastMessagesId`), which stay
 * up to date while the room shows older history.
 */
export function countAfter(
  conversation: Pick<ChatConversation, 'lastMessagesId'> | undefined,
  messageId: string,
): number {
  const ids = conversation?.lastMessagesId ?? [];
  return ids.includes(messageId) ? ids.indexOf(messageId) : ids.filter((id) => Number(id) > Number(messageId)).length;
}
