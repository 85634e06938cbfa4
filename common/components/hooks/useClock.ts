import { useSyncExternalStore } from 'react';
import { onAppState } from '@/platform/system/appState';

const TICK_MS = 12_000;

const listeners = new Set<() => void>();
let stopTicking = () => {};

function tick() {
  for (const listener of listeners) listener();
}

/** Starts with the first listener and stops with the last one. */
function startTicking() {
  const timer = setInterval(tick, TICK_MS);
  const stopListening = onAppState((state) => state === 'active' && tick());
  return () => {
    clearInterval(timer);
    stopListening();
  };
}

function listen(listener: () => void) {
  if (listeners.size === 0) stopTicking = startTicking();
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    if (listeners.size === 0) stopTicking();
  };
}

/**
 * Returns what `read` derives from the current time, such as "5 min ago" or today's date, and keeps it up to date.
 * Re-renders only when the result changes, so it must be a primitive. All components share one timer.
 */
export const useClock = <Value extends string | number>(read: () => Value): Value => useSyncExternalStore(listen, read);
