import { useEffect, useEffectEvent, useRef } from 'react';
import { useStore } from 'react-redux';
import * as me from '@/features/people/data/me';

type Root = Parameters<typeof me.selectors.userId>[0];

/** Milliseconds of looking at a card after which it counts as read. */
const LOOK = 2000;

/**
 * Cards that are read where they stand: `markRead` once the card has been looked at for a while, each time it comes into view.
 * One that is closed meanwhile has been seen; one that leaves the view has not. Nothing is marked once its reader has signed out:
 * it would count for whoever comes next.
 */
export function useReadMark(isLookedAt: boolean, markRead: () => void) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const { getState } = useStore<Root>();
  const mark = useEffectEvent(markRead);
  useEffect(() => {
    clearTimeout(timer.current);
    if (!isLookedAt) return;
    const readerId = me.selectors.userId(getState());
    timer.current = setTimeout(() => me.selectors.userId(getState()) === readerId && mark(), LOOK);
  }, [isLookedAt, getState]);
}
