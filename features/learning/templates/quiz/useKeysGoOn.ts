import { useEffect, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import { enterPart } from '@/platform/keyboard/dialogFocus';

/** Milliseconds until the part has come in: until then nothing in it takes the focus. */
const COMING = 400;

/** For what takes the place of the button that was pressed: the keyboard goes on at its first button. */
export function useKeysGoOn() {
  const part = useRef<ViewInstance>(null);
  useEffect(() => {
    const timer = setTimeout(() => enterPart(part.current), COMING);
    return () => clearTimeout(timer);
  }, []);
  return part;
}
