import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useAppDispatch } from '@/common/components/connected';
import * as conversation from '../../data/conversation';
import { isContinued, isRowOf, type Row } from './rows';

/** A message to show; a new object asks for it again. */
export type Target = { messageId: string };

/** Where a message stands after a jump: a little below the top, so that what it answers shows too. */
const PLACE = { viewPosition: 0.3, viewPositionFallback: 'start' } as const;
/** Milliseconds that a message stays marked. */
const MARKED = 2000;
/** Milliseconds after which a jump is looked at: rows that were never drawn may have sent it elsewhere. */
const LOOKS = [400, 1000];

type Place = typeof PLACE & { index: number };
type Shown = {
  rows: readonly Row[];
  target: Target | undefined;
  /** Another part of the history needs a new list: this counts them. */
  part: number;
  /** Where the list began; nothing for its end. */
  start?: Place;
  /** Where the list has to go that is there already. */
  jump?: Place;
  /** The last target that was shown, or given up. */
  done?: Target;
  markedKey?: string;
};

/** What follows from new rows or a new target. */
export function follow(before: Shown | undefined, rows: readonly Row[], target: Target | undefined): Shown {
  const isNewList = !before || !isContinued(before.rows, rows);
  const index = target && target !== before?.done ? rows.findIndex((row) => isRowOf(row, target.messageId)) : -1;
  const place = index === -1 ? undefined : { index, ...PLACE };
  return {
    rows,
    target,
    part: before ? before.part + Number(isNewList) : 0,
    start: isNewList ? place : before.start,
    jump: isNewList ? undefined : (place ?? before.jump),
    done: place ? target : before?.done,
    markedKey: place ? rows[index]!.key : before?.markedKey,
  };
}

/**
 * Shows the message that is asked for, after loading the history around it where it is not held, and marks it for a moment.
 * Hands out the rows for the list: one whose rows change while it opens loses its way to the end, so they wait until then.
 */
export function useJump(
  list: RefObject<LegendListRef | null>,
  conversationId: string,
  newestRows: readonly Row[],
  target: Target | undefined,
) {
  const dispatch = useAppDispatch();
  const [readyPart, setReadyPart] = useState<number>();
  const [shown, setShown] = useState(() => follow(undefined, newestRows, target));
  const isWaiting = readyPart !== shown.part && isContinued(shown.rows, newestRows);
  const next = isWaiting ? shown.rows : newestRows;
  if (shown.rows !== next || shown.target !== target) setShown(follow(shown, next, target));
  const { rows, part, start, jump, done, markedKey } = shown;

  useEffect(() => {
    if (jump) void list.current?.scrollToIndex({ ...jump, animated: false });
  }, [jump, list]);

  const hasMovedOn = useRef(false);
  const insist = useEffectEvent(() => {
    const state = list.current?.getState();
    const index = rows.findIndex(({ key }) => key === markedKey);
    if (!state || index === -1 || hasMovedOn.current || (index >= state.start && index <= state.end)) return;
    void list.current?.scrollToIndex({ index, ...PLACE, animated: false });
  });
  useEffect(() => {
    if (!markedKey) return undefined;
    hasMovedOn.current = false;
    const timers = LOOKS.map((delay) => setTimeout(() => insist(), delay));
    return () => timers.forEach(clearTimeout);
  }, [markedKey, jump, part]);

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
    if (!markedKey) return undefined;
    const timer = setTimeout(() => setShown((last) => ({ ...last, markedKey: undefined })), MARKED);
    return () => clearTimeout(timer);
  }, [markedKey, done]);

  /** The reader has gone elsewhere meanwhile: a message that comes late does not call them back. */
  function giveUp() {
    hasMovedOn.current = true;
    setShown((last) => (last.done === last.target ? last : { ...last, done: last.target }));
  }
  /** Goes to the newest message in one step, with a new list: on a long way through rows that were never drawn, the end moves. */
  const beginAtEnd = () =>
    setShown((last) => ({
      ...last,
      part: last.part + 1,
      start: undefined,
      jump: undefined,
      markedKey: undefined,
      done: last.target,
    }));
  return {
    rows,
    part,
    start,
    markedKey,
    isReady: readyPart === part,
    beReady: () => setReadyPart(part),
    giveUp,
    beginAtEnd,
  };
}
