import { useEffect, useEffectEvent } from 'react';

/** Milliseconds to wait, so that the screen renders first. */
const DELAY = 1000;

/** Loads the code of lazy components ahead, so that they open at the first press, also offline. */
export function usePreloaded(parts: readonly { preload?(): Promise<void> }[]) {
  const preload = useEffectEvent(() => parts.forEach((part) => void part.preload?.()));
  useEffect(() => {
    const timer = setTimeout(() => preload(), DELAY);
    return () => clearTimeout(timer);
  }, []);
}
