import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffect, useEffectEvent, useState } from 'react';
import type { Row } from './rows';

/** Within this many points of its end, the list counts as being at the end. */
const AT_END_DISTANCE = 40;
/** Beyond this many points from the end, the scroll-to-bottom button is shown. */
const AWAY_DISTANCE = 250;
/** The last message counts as visible once this much of its height (in points) is in the viewport. */
const MIN_VISIBLE_HEIGHT = 40;

/** Tracks how far the message list is from its end. Call `measure` after each scroll and each change of the rows. */
export function useScrollPosition(list: RefObject<LegendListRef | null>, rowCount: number, startsAtEnd: boolean) {
  const [position, setPosition] = useState<'end' | 'near' | 'away'>('end');
  const [isLastRowVisible, setLastRowVisible] = useState(startsAtEnd);
  function measure() {
    const state = list.current?.getState();
    if (!state) return;
    const isAtEnd = state.isFollowingEnd || state.distanceFromEnd < AT_END_DISTANCE;
    const viewportBottom = state.scroll + state.scrollLength;
    setLastRowVisible(isAtEnd || state.positionAtIndex(rowCount - 1) + MIN_VISIBLE_HEIGHT < viewportBottom);
    if (isAtEnd) setPosition('end');
    else setPosition(state.distanceFromEnd > AWAY_DISTANCE ? 'away' : 'near');
  }
  return { position, isLastRowVisible, measure };
}

/** Calls `measure` after the rows change, because a new message below the viewport fires no scroll event. */
export function useMeasureOnChange(rows: readonly Row[], measure: () => void) {
  const onFrame = useEffectEvent(measure);
  useEffect(() => {
    const frame = requestAnimationFrame(() => onFrame());
    return () => cancelAnimationFrame(frame);
  }, [rows]);
}
