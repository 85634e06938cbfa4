import { useEffect, useEffectEvent, useRef } from 'react';
import { useStore } from 'react-redux';
import * as me from '@/features/people/data/me';

type Root = Parameters<typeof me.selectors.userId>[0];

/** How long a card must be visible to count as read. */
const READ_DELAY_MS = 2000;

/** Marks a card as read after two seconds on screen. A card that is closed (unmounted) sooner is marked, too. */
export function useReadMark(isVisible: boolean, markRead: () => void) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const { getState } = useStore<Root>();
  const mark = useEffectEvent(markRead);
  useEffect(() => {
    clearTimeout(timer.current);
    if (!isVisible) return;
    const readerId = me.selectors.userId(getState());
    timer.current = setTimeout(() => me.selectors.userId(getState()) === readerId && mark(), READ_DELAY_MS);
  }, [isVisible, getState]);
}
