import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffect } from 'react';
import type { ChatMessage } from '@/features/chat/data/types';
import { botUser } from './data/askMessages';

/** Milliseconds after which a new message may have found its height; the first of a kind takes longer. */
const SETTLING = [50, 400, 800];

/** The place of the newest message, or of the question that it answers. */
function beginningOfNewest(messages: readonly ChatMessage[]): number {
  const botId = botUser().userId;
  return messages.slice(0, -1).findLastIndex(({ user }) => user?.userId === botId) + 1;
}

/** Keeps the end of the conversation in view, and the beginning of an answer that is longer than the screen. */
export function useNewestInView(list: RefObject<LegendListRef | null>, messages: readonly ChatMessage[], isTyping: boolean, footer: string) {
  const newest = beginningOfNewest(messages);
  useEffect(() => {
    function follow() {
      const state = list.current?.getState();
      if (!state) return;
      const isLong = !isTyping && state.contentLength - state.positionAtIndex(newest) > state.scrollLength;
      void (isLong ? list.current?.scrollToIndex({ index: newest, animated: true }) : list.current?.scrollToEnd({ animated: true }));
    }
    const timers = SETTLING.map((pause) => setTimeout(follow, pause));
    return () => timers.forEach(clearTimeout);
  }, [list, messages.length, newest, isTyping, footer]);
}
