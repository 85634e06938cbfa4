import { useEffect, useEffectEvent, useRef } from 'react';
import * as network from '@/src/state/network';
import { useSelect } from './connected';

/** Asks again for what could not be had, as soon as the network returns. */
export function useTryAgain(hasFailed: boolean, ask?: () => void) {
  const isConnected = useSelect(network.selectors.isConnected);
  const wasConnected = useRef(isConnected);
  const tryAgain = useEffectEvent(() => hasFailed && ask?.());
  useEffect(() => {
    if (isConnected && !wasConnected.current) tryAgain();
    wasConnected.current = isConnected;
  }, [isConnected]);
}
