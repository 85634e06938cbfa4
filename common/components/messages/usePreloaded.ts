import { useEffect, useEffectEvent } from 'react';

/** Delay before preloading, so that the screen renders first. */
const PRELOAD_DELAY_MS = 1000;

/** Preloads lazy components after mount, so that they open instantly and also work offline. */
export function usePreloaded(parts: readonly { preload?(): Promise<void> }[]) {
  const preload = useEffectEvent(() => parts.forEach((part) => void part.preload?.()));
  useEffect(() => {
    const timer = setTimeout(() => preload(), PRELOAD_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
}
