import { createContext, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';

/** Movement, in points, that starts a swipe. Shorter movements may be a tap or a scroll. */
const SWIPE_THRESHOLD = 10;

/** A row that can be swiped. Distances and speeds are positive to the right. */
export type Draggable = {
  begin: () => void;
  drag: (distance: number) => void;
  release: (distance: number, speed: number) => void;
};

/** A swipeable row calls the function in this context when the user touches the row. */
export const SwipeContext = createContext<((row: Draggable) => void) | undefined>(undefined);

type Movement = { absoluteX: number; translationX: number; velocityX: number };

/** Forwards pan gesture events to the row on which the touch started. */
function createSwipeHandlers() {
  let touched: Draggable | undefined;
  let dragged: Draggable | undefined;
  /** Where the finger touched the screen. */
  let touchedAt = 0;
  /** How far the finger had moved when the swipe was recognised. Subtracted, so that the row does not jump. */
  let start = 0;
  return {
    /** Runs when the finger touches the screen, before the touch is recognised as a swipe. */
    press({ absoluteX }: Pick<Movement, 'absoluteX'>) {
      touchedAt = absoluteX;
    },
    touch(row: Draggable) {
      touched = row;
    },
    begin({ translationX }: Movement) {
      start = translationX;
      dragged = touched;
      dragged?.begin();
    },
    drag: ({ translationX }: Movement) => dragged?.drag(translationX - start),
    release({ absoluteX, velocityX }: Movement) {
      // Measure from the touch: a slow device may report a quick swipe as a single event, with a translation of 0.
      dragged?.release(absoluteX - touchedAt, velocityX);
      dragged = undefined;
    },
    /** Clears the reference to the touched row, because the next touch may start outside any swipeable row. */
    forget() {
      touched = undefined;
    },
  };
}

type Props = {
  /** Rows can be swiped only to the right. In the browser this also leaves their text selectable with the mouse. */
  toRight?: boolean;
  children: ReactNode;
};

/** Wraps a list of swipeable rows. All rows share one gesture, because a gesture per row would make the list slow. */
export function SwipeArea({ toRight = false, children }: Props) {
  const [handlers] = useState(createSwipeHandlers);
  const pan = usePanGesture({
    runOnJS: true,
    maxPointers: 1,
    activeOffsetX: toRight ? SWIPE_THRESHOLD : [-SWIPE_THRESHOLD, SWIPE_THRESHOLD],
    failOffsetX: toRight ? -SWIPE_THRESHOLD : undefined,
    failOffsetY: [-SWIPE_THRESHOLD, SWIPE_THRESHOLD],
    onBegin: handlers.press,
    onActivate: handlers.begin,
    onUpdate: handlers.drag,
    onDeactivate: handlers.release,
    onFinalize: handlers.forget,
  });
  return (
    <SwipeContext value={handlers.touch}>
      <GestureDetector gesture={pan} touchAction="pan-y" userSelect={toRight ? 'auto' : 'none'}>
        <View collapsable={false} style={styles.area}>
          {children}
        </View>
      </GestureDetector>
    </SwipeContext>
  );
}

const styles = StyleSheet.create({ area: { flexGrow: 1, flexShrink: 1 } });
