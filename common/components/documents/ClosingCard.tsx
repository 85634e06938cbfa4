import { type ReactNode, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

type Props = {
  children: (close: () => void) => ReactNode;
  /** It turns away as it closes, as cards with two sides do. */
  hasFold?: boolean;
  onClosed?: () => void;
  style?: StyleProp<ViewStyle>;
};

const FOLD = 300;
const COLLAPSE_AFTER = 400;

/** The frame of a card that can be closed: it folds, and what stands below moves up. */
export function ClosingCard({ children, hasFold = false, onClosed, style }: Props) {
  const [height, setHeight] = useState(0);
  const [isClosed, setClosed] = useState(false);
  const fold = useSharedValue(0);
  const rest = useSharedValue(1);
  const folding = useAnimatedStyle(() => ({
    opacity: 1 - fold.get(),
    transform: fold.get() > 0 ? [{ perspective: 1000 }, { rotateX: `${fold.get() * 90}deg` }] : [],
  }));
  const collapsing = useAnimatedStyle(() => ({ height: height * rest.get() }));
  if (isClosed) return <Animated.View style={collapsing} />;

  function close() {
    const finish = () => {
      setClosed(true);
      onClosed?.();
    };
    fold.set(withTiming(1, { duration: FOLD }, () => scheduleOnRN(finish)));
    rest.set(withDelay(COLLAPSE_AFTER, withTiming(0, { duration: FOLD })));
  }
  return (
    <Animated.View
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={[style, hasFold && { minHeight: height }, hasFold && folding]}
    >
      {children(close)}
    </Animated.View>
  );
}
