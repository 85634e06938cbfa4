import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { StyleProp, ViewInstance, ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { focusForKeyboardUser } from '@/platform/keyboard/dialogFocus';

type Props = {
  children: (close: () => void) => ReactNode;
  /** The card flips away when it closes, e.g. a quiz card. */
  hasFold?: boolean;
  onClosed?: () => void;
  style?: StyleProp<ViewStyle>;
};

const FOLD_DURATION_MS = 300;
const COLLAPSE_DELAY_MS = 400;

/** Wraps a dismissible card. On close its height collapses, so the content below moves up. */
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
  const view = useRef<ViewInstance>(null);
  // Takes the focus from the button that closed the card, so that the Tab key goes on to what follows the card.
  useEffect(() => {
    if (isClosed) focusForKeyboardUser(view.current);
  }, [isClosed]);
  if (isClosed) return <Animated.View ref={view} tabIndex={-1} style={collapsing} />;

  function close() {
    const finish = () => {
      setClosed(true);
      onClosed?.();
    };
    fold.set(withTiming(1, { duration: FOLD_DURATION_MS }, () => scheduleOnRN(finish)));
    rest.set(withDelay(COLLAPSE_DELAY_MS, withTiming(0, { duration: FOLD_DURATION_MS })));
  }
  return (
    <Animated.View
      ref={view}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={[style, hasFold && { minHeight: height }, hasFold && folding]}
    >
      {children(close)}
    </Animated.View>
  );
}
