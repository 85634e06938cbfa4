import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { Icon } from '@/common/components/Icon';
import { tapFinger } from '@/platform/haptics';
import { swipeToReplyStyles } from './SwipeToReply.styles';

/** A drag begins here, so that scrolling moves no message. */
const START = 12;
/** How far a message must then be dragged to be answered, and how far it goes at most. */
const CATCH = 25;
const END = 60;

type Props = { enabled: boolean; onReply: () => void; children: ReactNode };

/** A message that can be dragged to the right to answer it. It slides back by itself. */
export function SwipeToReply({ enabled, onReply, children }: Props) {
  const drag = useSharedValue(0);
  const isCaught = useSharedValue(false);
  /** Rows at rest draw no glyph behind them. */
  const [isDragged, setDragged] = useState(false);
  const pan = usePanGesture({
    enabled,
    activeOffsetX: START,
    failOffsetX: -START,
    failOffsetY: [-START, START],
    onActivate: () => {
      'worklet';
      scheduleOnRN(setDragged, true);
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      const distance = Math.max(0, translationX - START);
      drag.value = distance < CATCH ? distance : Math.min(END, CATCH + (distance - CATCH) / 2);
      if (isCaught.value === distance >= CATCH) return;
      isCaught.value = !isCaught.value;
      if (isCaught.value) scheduleOnRN(tapFinger);
    },
    onDeactivate: () => {
      'worklet';
      drag.value = withTiming(0, { duration: 180 });
      scheduleOnRN(setDragged, false);
      if (isCaught.value) scheduleOnRN(onReply);
      isCaught.value = false;
    },
  });
  const sliding = useAnimatedStyle(() => ({ transform: [{ translateX: drag.value }] }));
  return (
    <View>
      {isDragged && <Glyph drag={drag} />}
      <GestureDetector gesture={pan} touchAction="pan-y">
        <Animated.View style={sliding}>{children}</Animated.View>
      </GestureDetector>
    </View>
  );
}

function Glyph({ drag }: { drag: { value: number } }) {
  const growing = useAnimatedStyle(() => {
    const progress = Math.min(1, drag.value / CATCH);
    return { opacity: progress, transform: [{ scale: 0.6 + 0.4 * progress }] };
  });
  return (
    <Animated.View style={[swipeToReplyStyles.style.glyph, growing]}>
      <Icon icon="reply" size={16} style={swipeToReplyStyles.style.icon} />
    </Animated.View>
  );
}
