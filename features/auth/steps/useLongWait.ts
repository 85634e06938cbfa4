import { useEffect, useState } from 'react';
import { useSelect } from '@/common/components/connected';
import * as app from '@/src/state/app';

/** Milliseconds that nobody takes for a wait: a spinner would only flicker. */
const UNNOTICED = 400;

/** True while a request blocks the screen, once that takes so long that the user wonders whether their tap has counted. */
export function useLongWait(): boolean {
  const isBlocked = useSelect(app.selectors.hasRuningRequestUILocked);
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    if (!isBlocked) return;
    const timer = setTimeout(() => setLong(true), UNNOTICED);
    return () => {
      clearTimeout(timer);
      setLong(false);
    };
  }, [isBlocked]);
  return isLong;
}
