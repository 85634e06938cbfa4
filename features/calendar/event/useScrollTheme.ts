import { useEffect } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';

/** Points after which the picture at the top of a page has made way for a plain header. */
const WAY = 110;

/** The look of a `FloatingHeader` by how far its page is scrolled. */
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
