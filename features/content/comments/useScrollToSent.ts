import type { LegendListRef } from '@legendapp/list/react-native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { afterNextPaint } from '@/src/core/afterNextPaint';
import type { CommentRecord } from '../data/commentRecord';

/** Scrolls the list to the thread of each comment that the user sends. Returns the list's ref. */
export function useScrollToSent(threads: readonly CommentRecord[], flatMessages: readonly CommentRecord[] | null) {
  const list = useRef<LegendListRef>(null);
  // Optimistic comments are appended to the list, and have no id until the back end accepts them.
  const last = flatMessages?.at(-1);
  const sentId = last?.messageId ? undefined : last?.localId;
  const scroll = useEffectEvent(() => {
    const index = threads.findIndex((thread) =>
      [thread, ...(thread.children ?? [])].some(({ localId }) => localId === sentId),
    );
    if (index >= 0) afterNextPaint(() => void list.current?.scrollToIndex({ index, viewPosition: 1, animated: false }));
  });
  useEffect(() => {
    if (sentId) scroll();
  }, [sentId]);
  return list;
}
