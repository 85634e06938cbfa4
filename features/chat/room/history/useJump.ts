import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useAppDispatch } from '@/src/state/storeHooks';
import * as conversation from '../../data/conversation';
import { isContinued, isRowOf, type Row } from './rows';

/** A message to scroll to. Pass a new object to scroll to the same message again. */
export type Target = { messageId: string };

/** A jump puts the message a little below the top, so that the messages before it are visible too. */
const JUMP_ALIGNMENT = { viewPosition: 0.3, viewPositionFallback: 'start' } as const;
/** How long a message stays highlighted after a jump. */
const HIGHLIGHT_MS = 2000;
/** When to check a jump again: it can miss the message, because the heights of unrendered rows are estimates. */
const RECHECK_DELAYS_MS = [400, 1000];

type ScrollPosition = typeof JUMP_ALIGNMENT & { index: number };
type JumpState = {
  rows: readonly Row[];
  target: Target | undefined;
  /** The list's React key. Incremented to remount the list for a different range of the history. */
  listKey: number;
  /** The list's initial scroll position; undefined for the end. */
  initialPosition?: ScrollPosition;
  /** The position to scroll the already mounted list to. */
  jump?: ScrollPosition;
  /** The last `target` that was handled (jumped to or cancelled), so that it is not handled again. */
  done?: Target;
  highlightedKey?: string;
};

/** The index of a message's row or, if the message was deleted, of the next one. -1 if neither is loaded. */
function findPlace(rows: readonly Row[], messageId: string) {
  const index = rows.findIndex((row) => isRowOf(row, messageId));
  if (index !== -1 || !(Number(rows[0]?.messageId) < Number(messageId))) return index;
  return rows.findIndex((row) => Number(row.messageId) > Number(messageId));
}

/** Returns the list's next rows and scroll position. A jump to another part of the history remounts the list. */
export function nextJumpState(
  before: JumpState | undefined,
  rows: readonly Row[],
  target: Target | undefined,
): JumpState {
  const isNewList = !before || !isContinued(before.rows, rows);
  const index = target && target !== before?.done ? findPlace(rows, target.messageId) : -1;
  const place = index === -1 ? undefined : { index, ...JUMP_ALIGNMENT };
  return {
    rows,
    target,
    listKey: before ? before.listKey + Number(isNewList) : 0,
    initialPosition: isNewList ? place : before.initialPosition,
    jump: isNewList ? undefined : (place ?? before.jump),
    done: place ? target : before?.done,
    highlightedKey: place ? rows[index]!.key : before?.highlightedKey,
  };
}

/** Scrolls the message list to `target` and highlights that message, loading it first if necessary. */
export function useJump(
  list: RefObject<LegendListRef | null>,
  conversationId: string,
  newestRows: readonly Row[],
  target: Target | undefined,
) {
  const dispatch = useAppDispatch();
  const [readyListKey, setReadyListKey] = useState<number>();
  const [shown, setShown] = useState(() => nextJumpState(undefined, newestRows, target));
  // Add no rows before the list's initial layout is done, or its first scroll would end at the wrong place.
  const isWaiting = readyListKey !== shown.listKey && isContinued(shown.rows, newestRows);
  const next = isWaiting ? shown.rows : newestRows;
  if (shown.rows !== next || shown.target !== target) setShown(nextJumpState(shown, next, target));
  const { rows, listKey, initialPosition, jump, done, highlightedKey } = shown;

  useEffect(() => {
    if (jump) void list.current?.scrollToIndex({ ...jump, animated: false });
  }, [jump, list]);

  const isCancelled = useRef(false);
  const correctJump = useEffectEvent(() => {
    const state = list.current?.getState();
    const index = rows.findIndex(({ key }) => key === highlightedKey);
    if (!state || index === -1 || isCancelled.current || (index >= state.start && index <= state.end)) return;
    void list.current?.scrollToIndex({ index, ...JUMP_ALIGNMENT, animated: false });
  });
  useEffect(() => {
    if (!highlightedKey) return undefined;
    isCancelled.current = false;
    const timers = RECHECK_DELAYS_MS.map((delay) => setTimeout(() => correctJump(), delay));
    return () => timers.forEach(clearTimeout);
  }, [highlightedKey, jump, listKey]);

  const missing = target === done ? undefined : target;
  useEffect(() => {
    if (!missing) return;
    const { messageId } = missing;
    const around = Number(messageId)
      ? { messageId, messagesAround: true }
      : { backEndId: messageId, messagesAroundBackEndId: true };
    dispatch(conversation.actions.requestFetchConversation(null, conversationId, null, around));
  }, [missing, conversationId, dispatch]);

  useEffect(() => {
    if (!highlightedKey) return undefined;
    const timer = setTimeout(() => setShown((last) => ({ ...last, highlightedKey: undefined })), HIGHLIGHT_MS);
    return () => clearTimeout(timer);
  }, [highlightedKey, done]);

  /** Cancels the jump when the user scrolls elsewhere, so that a late response doesn't pull them back. */
  function cancelJump() {
    isCancelled.current = true;
    setShown((last) => (last.done === last.target ? last : { ...last, done: last.target }));
  }
  /** Remounts the list at the newest message. A long scroll over unmeasured rows would miss the end. */
  const remountAtEnd = () =>
    setShown((last) => ({
      ...last,
      listKey: last.listKey + 1,
      initialPosition: undefined,
      jump: undefined,
      highlightedKey: undefined,
      done: last.target,
    }));
  return {
    rows,
    listKey,
    initialPosition,
    highlightedKey,
    isReady: readyListKey === listKey,
    // One frame later, when the list's first scroll has ended: it goes to an index, which new rows would shift.
    markReady: () => requestAnimationFrame(() => setReadyListKey(listKey)),
    cancelJump,
    remountAtEnd,
  };
}
