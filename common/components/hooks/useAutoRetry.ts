import { useEffect, useEffectEvent, useRef } from 'react';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { useSelect } from '../connected';

/** Milliseconds before each time that it is asked for again; after the last one it is left to the user. */
const PAUSES = [3000, 10_000, 30_000];
/** Milliseconds after which a try that has not failed has helped: calls end sooner. */
const HELPED = 60_000;

/**
 * Asks again for what could not be had: as soon as the network or the user returns, and a few times by itself, because a
 * phone on a bad line believes that it has a network.
 */
export function useAutoRetry(hasFailed: boolean, ask?: () => void) {
  const isConnected = useSelect(network.selectors.isConnected);
  const isPaused = useSelect(app.selectors.isPaused);
  const canAsk = isConnected && !isPaused;
  const couldAsk = useRef(canAsk);
  const tries = useRef(0);
  /** The next failure is that of a try of this hook's, not of the user's. */
  const isRepeating = useRef(false);

  const tryAgain = useEffectEvent(() => hasFailed && ask?.());
  useEffect(() => {
    if (canAsk && !couldAsk.current) {
      isRepeating.current = false;
      tryAgain();
    }
    couldAsk.current = canAsk;
  }, [canAsk]);

  useEffect(() => {
    if (!canAsk) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    if (!hasFailed) {
      if (isRepeating.current) timer = setTimeout(() => (isRepeating.current = false), HELPED);
      return () => clearTimeout(timer);
    }
    if (!isRepeating.current) tries.current = 0;
    isRepeating.current = false;
    function wait() {
      const pause = PAUSES[tries.current];
      if (pause === undefined) return;
      timer = setTimeout(() => {
        tries.current += 1;
        isRepeating.current = true;
        tryAgain();
        wait();
      }, pause);
    }
    wait();
    return () => clearTimeout(timer);
  }, [hasFailed, canAsk]);
}
