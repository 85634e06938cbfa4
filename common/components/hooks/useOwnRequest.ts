import { useEffect, useEffectEvent, useState } from 'react';
import * as app from '@/src/state/app';
import { useSelect } from '@/src/state/storeHooks';

/** The status of the request `requestName`. Requests from before the component mounted are ignored. */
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
