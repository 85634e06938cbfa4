import { createContext, type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import { tapFinger } from '@/platform/haptics';
import { replySwipeStyles } from './replySwipe.styles';

/** A drag begins here, so that scrolling moves no message. */
const START = 12;
/** How far a message must then be dragged to be answered, and how far it goes at most. */
export const CATCH = 25;
const END = 60;

/** A message under the finger. */
export type Draggable = { move: (distance: number) => void; release: (isCaught: boolean) => void };

/** Tells the area which message the finger has come down on. */
export const ReplyContext = createContext<((message: Draggable) => void) | undefined>(undefined);

/** Moves the message under the finger. */
function createGrip() {
  let touched: Draggable | undefined;
  let isCaught = false;
  return {
    touch(message: Draggable) {
      touched = message;
    },
    drag(distance: number) {
      if (!touched) return;
      touched.move(distance < CATCH ? distance : Math.min(END, CATCH + (distance - CATCH) / 2));
      if (!isCaught && distance >= CATCH) tapFinger();
      isCaught = distance >= CATCH;
    },
    release() {
      touched?.release(isCaught);
      touched = undefined;
      isCaught = false;
    },
  };
}

/**
 * Stands around a list of messages and lets the user drag each of them to the right, to answer it. One gesture serves
 * the whole list: one for each message would double the time that a message takes to appear.
 */
export function ReplyArea({ children }: { children: ReactNode }) {
  const [grip] = useState(createGrip);
  const pan = usePanGesture({
    runOnJS: true,
    maxPointers: 1,
    activeOffsetX: START,
    failOffsetX: -START,
    failOffsetY: [-START, START],
    onUpdate: ({ translationX }) => grip.drag(Math.max(0, translationX - START)),
    onFinalize: grip.release,
  });
  return (
    <ReplyContext value={grip.touch}>
      <GestureDetector gesture={pan} touchAction="pan-y" userSelect="auto">
        <View collapsable={false} style={replySwipeStyles.style.area}>
          {children}
        </View>
      </GestureDetector>
    </ReplyContext>
  );
}
