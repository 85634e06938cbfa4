import {
  type BottomSheetBackgroundProps,
  type GestureEventHandlerCallbackType,
  useBottomSheetInternal,
  useGestureEventsHandlersDefault,
} from '@gorhom/bottom-sheet';
import { View } from 'react-native';

const Background = ({ style, pointerEvents }: BottomSheetBackgroundProps) => <View {...{ style, pointerEvents }} />;

/**
 * A sheet closes when its closing animation ends. The library skips that animation if the user has dragged the sheet all
 * the way down, and the sheet would stay open but invisible. So this moves it by a fraction of a pixel first.
 */
function useSheetGestures() {
  const { animatedPosition } = useBottomSheetInternal();
  const { handleOnEnd: animateToSnapPoint, ...handlers } = useGestureEventsHandlersDefault();
  const handleOnEnd: GestureEventHandlerCallbackType = (source, event) => {
    'worklet';
    animatedPosition.set(animatedPosition.get() - 0.1);
    animateToSnapPoint(source, event);
  };
  return { ...handlers, handleOnEnd };
}

/** Also overrides defaults that make screen readers announce a bottom sheet as two sliders with English labels. */
export const SHEET_PROPS = {
  gestureEventsHandlersHook: useSheetGestures,
  accessible: false,
  accessibilityRole: 'none',
  accessibilityLabel: '',
  backgroundComponent: Background,
} as const;
