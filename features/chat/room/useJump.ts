import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useSend } from '@/common/components/connected';
import * as conversation from '../data/conversation';
import { isContinued, isRowOf, type Row } from './rows';

/** A message to show; a new object asks for it again. */
export type Target = { messageId: string };

/** Where a message stands after a jump: a little below the top, so that what it answers shows too. */
const PLACE = { viewPosition: 0.3, viewPositionFallback: 'start' } as const;
/** Milliseconds that a message stays marked. */
const MARKED = 2000;

/**
 * Shows the message that is asked for, after loading the history around it where it is not held, and marks it for a
 * moment. A jump to another part of the history needs a new list: `part` counts them, and each begins at `start`.
 */
export function useJump(list: RefObject<LegendListRef | null>, conversationId: string, rows: readonly Row[], target: Target | undefined) {
  const send = useSend();
  const [shown, setShown] = useState({ rows, part: 0 });
  const [markedKey, setMarkedKey] = useState<string>();
  if (shown.rows !== rows) setShown({ rows, part: isContinued(shown.rows, rows) ? shown.part : shown.part + 1 });

  const index = target ? rows.findIndex((row) => isRowOf(row, target.messageId)) : -1;
  const isMissing = target !== undefined && index === -1;
  const reached = useRef<Target>(undefined);
  const drawnPart = useRef<number>(undefined);

  const go = useEffectEvent(() => {
    const hasBegunThere = drawnPart.current !== shown.part;
    drawnPart.current = shown.part;
    if (!target || reached.current === target || index === -1) return;
    reached.current = target;
    if (!hasBegunThere) void list.current?.scrollToIndex({ index, ...PLACE, animated: false });
    setMarkedKey(rows[index]!.key);
  });
  useEffect(() => go(), [target, index, shown.part]);

  useEffect(() => {
    if (!isMissing) return;
    const { messageId } = target;
    const around = Number(messageId) ? { messageId, messagesAround: true } : { backEndId: messageId, messagesAroundBackEndId: true };
    send(conversation.actions.requestFetchConversation(null, conversationId, null, around));
  }, [isMissing, target, conversationId, send]);

  useEffect(() => {
    if (!markedKey) return undefined;
    const timer = setTimeout(() => setMarkedKey(undefined), MARKED);
    return () => clearTimeout(timer);
  }, [markedKey]);

  return {
    part: shown.part,
    start: index === -1 ? undefined : { index, ...PLACE },
    markedKey,
    /** The reader has gone elsewhere meanwhile: a message that comes late does not call them back. */
    giveUp() {
      reached.current = target;
    },
  };
}
