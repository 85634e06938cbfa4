import { useEffect, useEffectEvent, useState } from 'react';
import * as app from '@/src/state/app';
import { useSelect } from '../connected';

/**
 * Tracks the status of the request named `requestName` in the store, but only for requests that started after the
 * component mounted. `error` stays set until the request is made again.
 */
export function useOwnRequest(
  requestName: string,
  onSuccess: () => void = () => {},
): { isRunning: boolean; error?: string } {
  const { count, done, success, fail, message = '' } = useSelect(app.selectors.request, requestName);
  const [countBefore] = useState(count);
  const isMine = count > countBefore;
  const succeeded = isMine && success ? count : 0;
  const succeed = useEffectEvent(onSuccess);
  useEffect(() => {
    if (succeeded > 0) succeed();
  }, [succeeded]);
  return { isRunning: isMine && !done, error: isMine && fail ? message : undefined };
}
