import { createContext, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';

/** A drag begins here: before that it may be a tap, or the list scrolls. */
const START = 10;

/** What can be dragged aside. Distances and speeds are positive to the right. */
export type Draggable = {
  begin: () => void;
  drag: (distance: number) => void;
  release: (distance: number, speed: number) => void;
};

/** Tells the area what the finger has come down on. */
export const SwipeContext = createContext<((row: Draggable) => void) | undefined>(undefined);

type Movement = { translationX: number; velocityX: number };

/** Moves what is under the finger. */
function createGrip() {
  let touched: Draggable | undefined;
  let dragged: Draggable | undefined;
  /** How far the finger had gone when the drag began: nothing jumps there. */
  let start = 0;
  return {
    touch(row: Draggable) {
      touched = row;
    },
    begin({ translationX }: Movement) {
      start = translationX;
      dragged = touched;
      dragged?.begin();
    },
    drag: ({ translationX }: Movement) => dragged?.drag(translationX - start),
    release({ translationX, velocityX }: Movement) {
      dragged?.release(translationX - start, velocityX);
      dragged = undefined;
    },
    /** The next touch may be on something that cannot be dragged. */
    forget() {
      touched = undefined;
    },
  };
}

type Props = {
  /** Its rows can be dragged to the right only, and a mouse can mark their texts. */
  toRight?: boolean;
  children: ReactNode;
};

/**
 * Stands around a list whose rows can be dragged aside. One gesture serves them all: one for each row would take longer
 * to make than the row itself.
 */
export function SwipeArea({ toRight = false, children }: Props) {
  const [grip] = useState(createGrip);
  const pan = usePanGesture({
    runOnJS: true,
    maxPointers: 1,
    activeOffsetX: toRight ? START : [-START, START],
    failOffsetX: toRight ? -START : undefined,
    failOffsetY: [-START, START],
    onActivate: grip.begin,
    onUpdate: grip.drag,
    onDeactivate: grip.release,
    onFinalize: grip.forget,
  });
  return (
    <SwipeContext value={grip.touch}>
      <GestureDetector gesture={pan} touchAction="pan-y" userSelect={toRight ? 'auto' : 'none'}>
        <View collapsable={false} style={styles.area}>
          {children}
        </View>
      </GestureDetector>
    </SwipeContext>
  );
}

const styles = StyleSheet.create({ area: { flexGrow: 1, flexShrink: 1 } });
