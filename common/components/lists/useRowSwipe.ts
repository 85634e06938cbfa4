import { useRef, useState } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from '@/platform/views/animation';
import type { Draggable } from './SwipeArea';
import { useAnimatedValue } from '../hooks/useAnimatedValue';

type Side = 'left' | 'right';
type Options = {
  /** Whether the row has buttons to reveal on its left and on its right side. */
  sides: Readonly<Record<Side, boolean>>;
  /** Limits the swipe to the width of the buttons behind the row. */
  noOvershoot: boolean;
  /** Called when the row starts to open or to close. */
  onMove: (opens: boolean) => void;
};

/** A released swipe counts as if it had gone on for this long, so a quick flick back reverses its direction. */
const MOMENTUM_SECONDS = 0.05;

/** Moves a list row with a swipe, and snaps it open or closed. Render the buttons behind it only if `isRevealed`. */
export function useRowSwipe({ sides, noOvershoot, onMove }: Options) {
  const offset = useAnimatedValue(0);
  const [isRevealed, setRevealed] = useState(false);
  const openSide = useRef<Side>(undefined);
  const widths = useRef({ left: 0, right: 0 });
  /** The row's offset when the swipe began. */
  const start = useRef(0);

  const rest = () =>
    openSide.current === 'left' ? widths.current.left : openSide.current === 'right' ? -widths.current.right : 0;
  const limit = (side: Side) => {
    if (!sides[side]) return 0;
    return noOvershoot && widths.current[side] > 0 ? widths.current[side] : Infinity;
  };
  const slide = () =>
    Animated.spring(offset, { toValue: rest(), speed: 20, bounciness: 0, useNativeDriver }).start(
      ({ finished }) => finished && !openSide.current && setRevealed(false),
    );
  function settle(side: Side | undefined) {
    if (side || openSide.current) onMove(side !== undefined);
    openSide.current = side;
    slide();
  }

  const draggable: Draggable = {
    begin() {
      start.current = rest();
      offset.stopAnimation((value) => {
        start.current = value;
      });
      setRevealed(true);
    },
    drag: (distance) => offset.setValue(Math.min(Math.max(start.current + distance, -limit('right')), limit('left'))),
    release(distance, speed) {
      const side = distance + speed * MOMENTUM_SECONDS > 0 ? 'left' : 'right';
      const isOpening = openSide.current === undefined || openSide.current === side;
      settle(isOpening && sides[side] ? side : undefined);
    },
  };
  return {
    offset,
    isRevealed,
    draggable,
    isOpen: () => openSide.current !== undefined,
    close: () => settle(undefined),
    /** Stores the width of the buttons behind the row. If the row is already open, it slides to that width. */
    measure(side: Side, width: number) {
      if (widths.current[side] === width) return;
      widths.current[side] = width;
      if (openSide.current === side) slide();
    },
  };
}
