import { useEffect, useEffectEvent, useRef } from 'react';

/** Milliseconds of looking at a card after which it counts as read. */
const LOOK = 2000;

/**
 * Cards that are read where they stand: `markRead` once the card has been looked at for a while, each time it comes into view.
 * One that is closed meanwhile has been seen; one that leaves the view has not.
 */
export function useReadMark(isLookedAt: boolean, markRead: () => void) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const mark = useEffectEvent(markRead);
  useEffect(() => {
    clearTimeout(timer.current);
    if (isLookedAt) timer.current = setTimeout(() => mark(), LOOK);
  }, [isLookedAt]);
}
