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

/** In lists with at least this many rows, the oldest row stays hidden until earlier messages load. */
const MIN_ROWS_TO_HIDE_OLDEST = 20;

/** Creates the selector for one room's message rows, oldest first. */
export function createRowsSelector() {
  const selectIds = createMessageIdsSelector();
  let last: readonly unknown[] = [];
  let rows = NO_ROWS;
  return (state: Root, conversationId: string): readonly Row[] => {
    const ids = selectIds(state, conversationId);
    const hasNewer = selectors.hasNewerMessages(state, conversationId);
    // Once older messages load, the oldest row may lose its date or author and shrink. Hide it until then.
    const hidesOldest = ids.length >= MIN_ROWS_TO_HIDE_OLDEST && selectors.hasOlderMessages(state, conversationId);
    if (ids === last[0] && hasNewer === last[1] && hidesOldest === last[2]) return rows;
    last = [ids, hasNewer, hidesOldest];
    const stored = new Map(rows.map((row) => [row.messageId, row]));
    const keys = new Set<string>();
    const all = ids.toReversed().map((messageId, index, ordered): Row => {
      const backEndId = selectors.messageById(state, messageId)?.backEndId;
      // Use the id that the sending device chose (`backEndId`) as the React key: it stays the same after sending.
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

/** Whether a row shows the message with this id: the server's id, or the id that the sending device chose. */
export const isRowOf = ({ messageId, key }: Row, id: string) => id === messageId || id === key;

/** A message's current id. `id` may be its id from before it was sent. Undefined if the message has no row. */
export const currentId = (rows: readonly Row[], id: string): string | undefined =>
  rows.find((row) => isRowOf(row, id))?.messageId;

/** Whether the new rows continue the old ones. False after a jump to another part of the history. */
export const isContinued = (before: readonly Row[], after: readonly Row[]) =>
  after.some(({ key }) => key === before[0]?.key) || before.some(({ key }) => key === after[0]?.key);

/** Counts the messages newer than `messageId`, even if the room currently shows older history. */
export function countAfter(
  conversation: Pick<ChatConversation, 'lastMessagesId'> | undefined,
  messageId: string,
): number {
  const ids = conversation?.lastMessagesId ?? [];
  return ids.includes(messageId) ? ids.indexOf(messageId) : ids.filter((id) => Number(id) > Number(messageId)).length;
}
