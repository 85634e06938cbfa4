import { useEffect, useState } from 'react';

/** True once something has been so for this many milliseconds, and for as long as it goes on. */
export function useDelayedFlag(isSo: boolean, milliseconds: number): boolean {
  const [hasLasted, setLasted] = useState(false);
  useEffect(() => {
    if (!isSo) return;
    const timer = setTimeout(() => setLasted(true), milliseconds);
    return () => {
      clearTimeout(timer);
      setLasted(false);
    };
  }, [isSo, milliseconds]);
  return hasLasted;
}
