import { useEffect, useEffectEvent } from 'react';
import { useCloseInOrder } from '@/platform/views/Modal';
import { useIsScreenFocused } from './useIsScreenFocused';

/** Closes a modal when its screen loses focus, e.g. after a tap on a push notification. */
export function useCloseOnBlur(close: () => void) {
  const isScreenFocused = useIsScreenFocused();
  const closeInOrder = useCloseInOrder();
  const end = useEffectEvent(() => closeInOrder(close));
  useEffect(() => {
    if (!isScreenFocused) end();
  }, [isScreenFocused]);
}
