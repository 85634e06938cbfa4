import { useEffect } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';

/** Computes a `FloatingHeader`'s `theme` while scrolling, from 1 (transparent over the cover) to 0 (solid). */
export function useScrollTheme(hasCover: boolean, fadeDistance = 110) {
  const theme = useSharedValue(hasCover ? 1 : 0);
  useEffect(() => theme.set(hasCover ? 1 : 0), [theme, hasCover]);
  return {
    theme,
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      if (hasCover) theme.set(Math.min(Math.max(1 - nativeEvent.contentOffset.y / fadeDistance, 0), 1));
    },
  };
}
