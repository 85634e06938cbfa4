import { createMessageIdsSelector, selectors } from '../../data/conversations';
import type { ChatConversation } from '../../data/types';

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
  one?.messageId === other.messageId &&
  one.key === other.key &&
  one.olderId === other.olderId &&
  one.isNewest === other.isNewest;

/** A shorter list is mostly the whole conversation, though the device does not know it without the network. */
const SHORT = 20;

/**
 * The messages that the room shows, oldest first. How a message looks depends on the one before it: the first one held
 * waits until that is known, so that nothing changes its height when an older page comes. Use one per room.
 */
export function createRowsSelector() {
  const selectIds = createMessageIdsSelector();
  let last: readonly unknown[] = [];
  let rows = NO_ROWS;
  return (state: Root, conversationId: string): readonly Row[] => {
    const ids = selectIds(state, conversationId);
    const hasNewer = selectors.hasNewerMessages(state, conversationId);
    const isBegun = ids.length >= SHORT && selectors.hasOlderMessages(state, conversationId);
    if (ids === last[0] && hasNewer === last[1] && isBegun === last[2]) return rows;
    last = [ids, hasNewer, isBegun];
    const held = new Map(rows.map((row) => [row.messageId, row]));
    const keys = new Set<string>();
    const all = ids.toReversed().map((messageId, index, ordered): Row => {
      const backEndId = selectors.messageById(state, messageId)?.backEndId;
      // The sender chooses the client id, and may have copied another message's id.
      const key = backEndId && !Number(backEndId) && !keys.has(backEndId) ? backEndId : messageId;
      keys.add(key);
      const row: Row = {
        messageId,
        key,
        olderId: ordered[index - 1] ?? -1,
        isNewest: !hasNewer && index === ordered.length - 1,
      };
      const earlier = held.get(messageId);
      return earlier && isSame(earlier, row) ? earlier : row;
    });
    const next = isBegun ? all.slice(1) : all;
    if (next.length !== rows.length || next.some((row, index) => row !== rows[index])) rows = next;
    return rows;
  };
}

/** Whether a message stands in this row, by either of its ids: one that was being sent has a number now. */
export const isRowOf = ({ messageId, key }: Row, id: string) => id === messageId || id === key;

/** The id that a message has now; nothing when the room does not show it. */
export const currentId = (rows: readonly Row[], id: string): string | undefined =>
  rows.find((row) => isRowOf(row, id))?.messageId;

/** Whether the list went on growing, and did not move to another part of the history. Neither part has holes. */
export const isContinued = (before: readonly Row[], after: readonly Row[]) =>
  after.some(({ key }) => key === before[0]?.key) || before.some(({ key }) => key === after[0]?.key);

/** How many messages have come after one of them; the conversation knows its newest ones also while the room shows older ones. */
export function countAfter(
  conversation: Pick<ChatConversation, 'lastMessagesId'> | undefined,
  messageId: string,
): number {
  const ids = conversation?.lastMessagesId ?? [];
  return ids.includes(messageId) ? ids.indexOf(messageId) : ids.filter((id) => Number(id) > Number(messageId)).length;
}
