import { useEffect, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import { enterPart } from '@/platform/keyboard/dialogFocus';

/** The time that the enter animation needs. The view cannot take focus before it ends. */
const COMING = 400;

/** Returns a ref for a view that replaces the pressed button. Moves keyboard focus to the view's first button. */
export function useKeysGoOn() {
  const part = useRef<ViewInstance>(null);
  useEffect(() => {
    const timer = setTimeout(() => enterPart(part.current), COMING);
    return () => clearTimeout(timer);
  }, []);
  return part;
}
