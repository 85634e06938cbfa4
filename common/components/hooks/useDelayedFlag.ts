import { useEffect, useState } from 'react';

/** Returns true once the condition has been true for `milliseconds`, and false as soon as it turns false. */
export function useDelayedFlag(isActive: boolean, milliseconds: number): boolean {
  const [hasLasted, setLasted] = useState(false);
  useEffect(() => {
    if (!isActive) return;
    const timer = setTimeout(() => setLasted(true), milliseconds);
    return () => {
      clearTimeout(timer);
      setLasted(false);
    };
  }, [isActive, milliseconds]);
  return hasLasted;
}
