import { useRef } from 'react';
import { Dimensions, Platform, type ViewInstance } from 'react-native';
import Animated, { useAnimatedKeyboard, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';

/**
 * As high as the part of the screen that the keyboard takes, in every moment of its way: put it below what has to stay in
 * view. `inset`: what that keeps free at the lower edge anyway.
 */
export function KeyboardSpace({ inset }: { inset: number }) {
  const view = useRef<ViewInstance>(null);
  const keyboard = useAnimatedKeyboard({
    isStatusBarTranslucentAndroid: true,
    isNavigationBarTranslucentAndroid: true,
  });
  /** Points between this place and the edge of the screen, such as those of a strip with news. */
  const below = useSharedValue(0);
  const style = useAnimatedStyle(() => ({ height: Math.max(0, keyboard.height.value - inset - below.value) }));
  const measure = () =>
    view.current?.measureInWindow((_x, y, _width, height) => {
      below.value = Math.max(0, Dimensions.get('screen').height - y - height);
    });
  return <Animated.View ref={view as never} collapsable={false} onLayout={measure} style={style} />;
}

/**
 * Goes below a scroll view with `automaticallyAdjustKeyboardInsets`, which works on iOS only. An Android scroll view brings
 * its focused field into view when it shrinks.
 */
export const AndroidKeyboardSpace = () => (Platform.OS === 'android' ? <KeyboardSpace inset={0} /> : null);
