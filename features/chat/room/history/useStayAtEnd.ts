import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';

/** Milliseconds until the rows have found how high they are, and until they certainly have, also on a slow phone. */
const SETTLING = 400;
const SETTLED = 2500;
/** Points that the list must have moved back from its end to rule out a layout correction. */
const SCROLLED_BACK = 250;

/**
 * A room that has opened at its end stays there until the reader moves, though an older page comes before the first row and
 * rows still find out how high they are. Tells whether it has been there.
 */
export function useStayAtEnd(list: RefObject<LegendListRef | null>, firstKey: string | undefined, isWanted: boolean) {
  const [hasArrived, setHasArrived] = useState(false);
  const hasMoved = useRef(false);
  /** The offset at which the list was last at its end. */
  const endOffset = useRef(0);
  useEffect(() => {
    endOffset.current = 0;
    if (!isWanted || hasMoved.current) return undefined;
    const begin = Date.now();
    let frame: number;
    const look = () => {
      if (hasMoved.current) return;
      const { scroll = 0, distanceFromEnd = 0 } = list.current?.getState() ?? {};
      const isAway = distanceFromEnd > 1;
      if (isAway) void list.current?.scrollToEnd({ animated: false });
      else endOffset.current = scroll;
      if (!isAway || Date.now() - begin > SETTLING) setHasArrived(true);
      if (Date.now() - begin < SETTLED) frame = requestAnimationFrame(look);
    };
    frame = requestAnimationFrame(look);
    return () => cancelAnimationFrame(frame);
  }, [list, firstKey, isWanted]);
  function letMove() {
    hasMoved.current = true;
    setHasArrived(true);
  }
  /** `onUserScroll` misses scrolls without an input event, and a wheel event that arrives when the list is already at its top. */
  function detectMove() {
    const state = list.current?.getState();
    if (state && Math.min(endOffset.current - state.scroll, state.distanceFromEnd) > SCROLLED_BACK) letMove();
  }
  return { hasArrived, letMove, detectMove };
}

/**
 * Whoever is at the end when the newest message changes is there also when the rows have found how high they are now: after a
 * deletion the message before takes over the marks, and grows.
 */
export function useStayAtNewest(
  list: RefObject<LegendListRef | null>,
  newestKey: string | undefined,
  isAtEnd: boolean,
  isScrolling: boolean,
) {
  const isWanted = useEffectEvent(() => isAtEnd);
  const stay = useEffectEvent(() => {
    if (!isScrolling && (list.current?.getState().distanceFromEnd ?? 0) > 1)
      void list.current?.scrollToEnd({ animated: false });
  });
  useEffect(() => {
    if (!isWanted()) return undefined;
    const begin = Date.now();
    let frame: number;
    const look = () => {
      stay();
      if (Date.now() - begin < SETTLING) frame = requestAnimationFrame(look);
    };
    frame = requestAnimationFrame(look);
    return () => cancelAnimationFrame(frame);
  }, [newestKey]);
}
