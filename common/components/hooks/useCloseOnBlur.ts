import { useEffect, useEffectEvent } from 'react';
import { useIsScreenFocused } from './useIsScreenFocused';

/** Closes what floats over a screen when an opened push leads away under it. */
export function useCloseOnBlur(close: () => void) {
  const isScreenFocused = useIsScreenFocused();
  const end = useEffectEvent(close);
  useEffect(() => {
    if (!isScreenFocused) end();
  }, [isScreenFocused]);
}
