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

/** Moves what is under the finger. */
function createGrip() {
  let touched: Draggable | undefined;
  let dragged: Draggable | undefined;
  return {
    touch(row: Draggable) {
      touched = row;
    },
    begin() {
      dragged = touched;
      dragged?.begin();
    },
    drag: ({ translationX }: { translationX: number }) => dragged?.drag(translationX),
    release({ translationX, velocityX }: { translationX: number; velocityX: number }) {
      dragged?.release(translationX, velocityX);
      dragged = undefined;
    },
  };
}

/**
 * Stands around a list whose rows can be dragged aside. One gesture serves them all: one for each row would take longer
 * to make than the row itself.
 */
export function SwipeArea({ children }: { children: ReactNode }) {
  const [grip] = useState(createGrip);
  const pan = usePanGesture({
    runOnJS: true,
    maxPointers: 1,
    activeOffsetX: [-START, START],
    failOffsetY: [-START, START],
    onActivate: grip.begin,
    onUpdate: grip.drag,
    onDeactivate: grip.release,
  });
  return (
    <SwipeContext value={grip.touch}>
      <GestureDetector gesture={pan}>
        <View collapsable={false} style={styles.area}>
          {children}
        </View>
      </GestureDetector>
    </SwipeContext>
  );
}

const styles = StyleSheet.create({ area: { flexGrow: 1, flexShrink: 1 } });
