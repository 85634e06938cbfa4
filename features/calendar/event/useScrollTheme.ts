import { useEffect } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';

/** The scroll distance over which the header fades from transparent to solid. */
const WAY = 110;

/** Computes the `theme` of a `FloatingHeader` from the scroll position. */
export function useScrollTheme(hasPicture: boolean) {
  const theme = useSharedValue(hasPicture ? 1 : 0);
  useEffect(() => theme.set(hasPicture ? 1 : 0), [theme, hasPicture]);
  return {
    theme,
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      if (hasPicture) theme.set(Math.min(Math.max(1 - nativeEvent.contentOffset.y / WAY, 0), 1));
    },
  };
}
