import { useRef, useState } from 'react';
import { Animated } from 'react-native';
import { useNativeDriver } from '@/platform/views/animation';
import type { Draggable } from './SwipeArea';
import { useAnimatedValue } from '../hooks/useAnimatedValue';

type Side = 'left' | 'right';
type Options = {
  /** The sides on which there is something to reveal. */
  sides: Readonly<Record<Side, boolean>>;
  /** The row goes no further than what it reveals is wide. */
  noOvershoot: boolean;
  /** Called when the row starts to open or to close. */
  onMove: (opens: boolean) => void;
};

/** How much further a row flies for each point per second that it is let go with. */
const TOSS = 0.05;

/** Moves a row aside under the finger, and lets it rest open or closed. What lies behind it need only be drawn while `isRevealed`. */
export function useRowSwipe({ sides, noOvershoot, onMove }: Options) {
  const offset = useAnimatedValue(0);
  const [isRevealed, setRevealed] = useState(false);
  const openSide = useRef<Side>(undefined);
  const widths = useRef({ left: 0, right: 0 });
  /** Where the row was when the finger took hold of it. */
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
      const side = distance + speed * TOSS > 0 ? 'left' : 'right';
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
    /** What lies behind has been laid out; the row may already be waiting to rest beside it. */
    measure(side: Side, width: number) {
      if (widths.current[side] === width) return;
      widths.current[side] = width;
      if (openSide.current === side) slide();
    },
  };
}
