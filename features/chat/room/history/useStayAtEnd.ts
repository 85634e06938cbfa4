import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';

/** The time that the message list usually needs to measure its rows. `MAX_SETTLE_MS` allows for a slow phone. */
const SETTLE_MS = 400;
const MAX_SETTLE_MS = 2500;
/** Scrolling up by more than this many points is the user's doing, not a layout correction. */
const SCROLL_AWAY_DISTANCE = 250;

/** Keeps a newly opened room at its newest message while rows are measured, until the user scrolls. */
export function useStayAtEnd(list: RefObject<LegendListRef | null>, firstKey: string | undefined, isEnabled: boolean) {
  /** True once the list has reached its end, the user has scrolled, or `SETTLE_MS` have passed. */
  const [hasArrived, setHasArrived] = useState(false);
  const hasMoved = useRef(false);
  /** Where the list was last at its end. `contentLength` is its height, as long as rows may still be measured. */
  const end = useRef<{ scroll: number; contentLength?: number }>({ scroll: 0 });
  useEffect(() => {
    end.current = { scroll: 0 };
    if (!isEnabled || hasMoved.current) return undefined;
    const begin = Date.now();
    let frame: number;
    const onFrame = () => {
      if (hasMoved.current) return;
      const { scroll = 0, contentLength, distanceFromEnd = 0 } = list.current?.getState() ?? {};
      const isAway = distanceFromEnd > 1;
      if (isAway) void list.current?.scrollToEnd({ animated: false });
      else end.current = { scroll, contentLength };
      if (!isAway || Date.now() - begin > SETTLE_MS) setHasArrived(true);
      if (Date.now() - begin < MAX_SETTLE_MS) frame = requestAnimationFrame(onFrame);
      else end.current = { scroll: end.current.scroll };
    };
    frame = requestAnimationFrame(onFrame);
    return () => cancelAnimationFrame(frame);
  }, [list, firstKey, isEnabled]);
  function releaseEnd() {
    hasMoved.current = true;
    setHasArrived(true);
  }
  /** Detects scrolling by the user that `onUserScroll` misses, e.g. with a mouse wheel on a tablet. */
  function detectScrollAway() {
    const state = list.current?.getState();
    if (!state) return;
    const { scroll, contentLength = state.contentLength } = end.current;
    // The list also scrolls by itself after it has measured a tall row, but no further than its height has changed.
    const correction = Math.abs(state.contentLength - contentLength);
    if (Math.min(scroll - state.scroll - correction, state.distanceFromEnd) > SCROLL_AWAY_DISTANCE) releaseEnd();
  }
  return { hasArrived, releaseEnd, detectScrollAway };
}

/** Keeps the list at its end when the newest message changes, e.g. is deleted. Does nothing while scrolled up. */
export function useStayAtNewest(
  list: RefObject<LegendListRef | null>,
  newestKey: string | undefined,
  isAtEnd: boolean,
  isScrolling: boolean,
) {
  const isEnabled = useEffectEvent(() => isAtEnd);
  const stay = useEffectEvent(() => {
    if (!isScrolling && (list.current?.getState().distanceFromEnd ?? 0) > 1)
      void list.current?.scrollToEnd({ animated: false });
  });
  useEffect(() => {
    if (!isEnabled()) return undefined;
    const begin = Date.now();
    let frame: number;
    const onFrame = () => {
      stay();
      if (Date.now() - begin < SETTLE_MS) frame = requestAnimationFrame(onFrame);
    };
    frame = requestAnimationFrame(onFrame);
    return () => cancelAnimationFrame(frame);
  }, [newestKey]);
}
