import { useEffect, useEffectEvent } from 'react';
import { useIsInFront } from './useIsInFront';

/** Closes what floats over a screen when an opened push leads away under it. */
export function useLeftBehind(close: () => void) {
  const isInFront = useIsInFront();
  const end = useEffectEvent(close);
  useEffect(() => {
    if (!isInFront) end();
  }, [isInFront]);
}
