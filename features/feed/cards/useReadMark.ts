import { useEffect, useEffectEvent } from 'react';

/** Milliseconds of looking at a card after which it counts as read. */
const LOOK = 2000;

/** Cards that are read where they stand: `markRead` once the card has been looked at for a while, each time it comes into view. */
export function useReadMark(isLookedAt: boolean, markRead: () => void) {
  const mark = useEffectEvent(markRead);
  useEffect(() => {
    if (!isLookedAt) return undefined;
    const timer = setTimeout(() => mark(), LOOK);
    return () => clearTimeout(timer);
  }, [isLookedAt]);
}
