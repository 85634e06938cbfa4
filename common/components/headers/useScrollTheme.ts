import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { interpolate, useDerivedValue, useSharedValue } from 'react-native-reanimated';

/** Computes a `FloatingHeader`'s `theme` while scrolling, from 1 (transparent over the cover) to 0 (solid). */
export function useScrollTheme(hasCover: boolean, fadeDistance = 110) {
  const offset = useSharedValue(0);
  const theme = useDerivedValue(() => (hasCover ? interpolate(offset.get(), [0, fadeDistance], [1, 0], 'clamp') : 0));
  return {
    theme,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => offset.set(nativeEvent.contentOffset.y),
  };
}
