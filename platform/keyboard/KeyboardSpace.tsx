import { useRef } from 'react';
import { Dimensions, Platform, type ViewInstance } from 'react-native';
import Animated, { useAnimatedKeyboard, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';

/** Put this spacer below content that must stay above the keyboard. `inset` is that content's own bottom padding. */
export function KeyboardSpace({ inset }: { inset: number }) {
  const view = useRef<ViewInstance>(null);
  const keyboard = useAnimatedKeyboard({
    isStatusBarTranslucentAndroid: true,
    isNavigationBarTranslucentAndroid: true,
  });
  /** The distance from this spacer to the bottom of the screen, e.g. the height of a banner below it. */
  const below = useSharedValue(0);
  const style = useAnimatedStyle(() => ({ height: Math.max(0, keyboard.height.value - inset - below.value) }));
  const measure = () =>
    view.current?.measureInWindow((_x, y, _width, height) => {
      below.value = Math.max(0, Dimensions.get('screen').height - y - height);
    });
  return <Animated.View ref={view as never} collapsable={false} onLayout={measure} style={style} />;
}

/** Put this spacer below a scroll view. On Android, it keeps the text fields in the scroll view above the keyboard. */
export const AndroidKeyboardSpace = () => (Platform.OS === 'android' ? <KeyboardSpace inset={0} /> : null);
