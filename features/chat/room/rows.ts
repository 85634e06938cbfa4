import { createMessageIdsSelector, selectors } from '../data/conversations';
import type { ChatConversation } from '../data/types';

/** A message in the room's list. It stays the same object until its place among the others changes. */
export type Row = {
  messageId: string;
  /** What the list knows it by; a message that was written here keeps it when the back end gives it a number. */
  key: string;
  /** The message before it; -1 for the first one held. */
  olderId: string | -1;
  /** Nobody has written after it. */
  isNewest: boolean;
};

type Root = Parameters<typeof selectors.messageById>[0];
const NO_ROWS: readonly Row[] = [];

const isSame = (one: Row | undefined, other: Row) =>
  one?.messageId === other.messageId && one.key === other.key && one.olderId === other.olderId && one.isNewest === other.isNewest;

/** The messages that the room shows, oldest first. Use one per room. */
export function createRowsSelector() {
  const selectIds = createMessageIdsSelector();
  let ids: readonly string[] = [];
  let isWhole = false;
  let rows = NO_ROWS;
  return (state: Root, conversationId: string): readonly Row[] => {
    const shown = selectIds(state, conversationId);
    const isUpToDate = !selectors.hasNewerMessages(state, conversationId);
    if (shown === ids && isUpToDate === isWhole) return rows;
    [ids, isWhole] = [shown, isUpToDate];
    const held = new Map(rows.map((row) => [row.messageId, row]));
    const next = shown.toReversed().map((messageId, index, all): Row => {
      const row: Row = {
        messageId,
        key: selectors.messageById(state, messageId)?.backEndId ?? messageId,
        olderId: all[index - 1] ?? -1,
        isNewest: isUpToDate && index === all.length - 1,
      };
      const earlier = held.get(messageId);
      return earlier && isSame(earlier, row) ? earlier : row;
    });
    if (next.length !== rows.length || next.some((row, index) => row !== rows[index])) rows = next;
    return rows;
  };
}

/** Whether a message stands in this row, by either of its ids: one that was being sent has a number now. */
export const isRowOf = ({ messageId, key }: Row, id: string) => id === messageId || id === key;

/** The id that a message has now; nothing when the room does not show it. */
export const currentId = (rows: readonly Row[], id: string): string | undefined => rows.find((row) => isRowOf(row, id))?.messageId;

/** Whether the list went on growing, and did not move to another part of the history. Neither part has holes. */
export const isContinued = (before: readonly Row[], after: readonly Row[]) =>
  after.some(({ key }) => key === before[0]?.key) || before.some(({ key }) => key === after[0]?.key);

/** How many messages have come after one of them; the conversation knows its newest ones also while the room shows older ones. */
export const countAfter = (conversation: Pick<ChatConversation, 'lastMessagesId'> | undefined, messageId: string) =>
  conversation?.lastMessagesId?.filter((id) => Number(id) > Number(messageId)).length ?? 0;
