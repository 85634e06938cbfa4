import { useEffect } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';

/** The scroll distance over which the header fades from transparent to solid. */
const FADE_DISTANCE = 110;

/** Computes a `FloatingHeader`'s `theme` while scrolling, from 1 (transparent over the cover) to 0 (solid). */
export function useScrollTheme(hasCover: boolean) {
  const theme = useSharedValue(hasCover ? 1 : 0);
  useEffect(() => theme.set(hasCover ? 1 : 0), [theme, hasCover]);
  return {
    theme,
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      if (hasCover) theme.set(Math.min(Math.max(1 - nativeEvent.contentOffset.y / FADE_DISTANCE, 0), 1));
    },
  };
}
