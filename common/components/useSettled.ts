import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

/** Milliseconds in which the second tap of a hurried finger comes, meant for the screen before. */
const DOUBLE_TAP = 350;

/** False while the screen has only just come to the front. */
export function useSettled(): boolean {
  const isFocused = useIsFocused();
  const [isSettled, setSettled] = useState(false);
  useEffect(() => {
    if (!isFocused) return;
    const timer = setTimeout(() => setSettled(true), DOUBLE_TAP);
    return () => {
      clearTimeout(timer);
      setSettled(false);
    };
  }, [isFocused]);
  return isSettled;
}
