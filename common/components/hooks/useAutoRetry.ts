import { useEffect, useEffectEvent, useRef } from 'react';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { useSelect } from '@/src/state/storeHooks';

/** The delays between retries while the phone reports a connection. Offline, the retry waits for the network. */
const RETRY_DELAYS_MS = [3000, 10_000, 30_000];
/** A retry that has not failed after this time counts as successful. Must exceed the request timeout. */
const RETRY_SUCCESS_MS = 60_000;

/** Retries a failed load after a few seconds, when the network returns, and when the app resumes. */
export function useAutoRetry(hasFailed: boolean, onRetry?: () => void) {
  const isConnected = useSelect(network.selectors.isConnected);
  const isPaused = useSelect(app.selectors.isPaused);
  const canRetry = isConnected && !isPaused;
  const couldRetry = useRef(canRetry);
  const tries = useRef(0);
  /** True while an automatic retry is in flight. If that retry fails, the next delay is longer. */
  const isAutoRetrying = useRef(false);

  const retryIfFailed = useEffectEvent(() => hasFailed && onRetry?.());
  useEffect(() => {
    if (canRetry && !couldRetry.current) {
      isAutoRetrying.current = false;
      retryIfFailed();
    }
    couldRetry.current = canRetry;
  }, [canRetry]);

  useEffect(() => {
    if (!canRetry) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    if (!hasFailed) {
      if (isAutoRetrying.current) timer = setTimeout(() => (isAutoRetrying.current = false), RETRY_SUCCESS_MS);
      return () => clearTimeout(timer);
    }
    if (!isAutoRetrying.current) tries.current = 0;
    isAutoRetrying.current = false;
    function scheduleRetry() {
      const delay = RETRY_DELAYS_MS[tries.current];
      if (delay === undefined) return;
      timer = setTimeout(() => {
        tries.current += 1;
        isAutoRetrying.current = true;
        retryIfFailed();
        scheduleRetry();
      }, delay);
    }
    scheduleRetry();
    return () => clearTimeout(timer);
  }, [hasFailed, canRetry]);
}
