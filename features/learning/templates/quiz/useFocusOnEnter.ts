import { useEffect, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import { focusPanel } from '@/platform/keyboard/dialogFocus';

/** The time that the enter animation needs. The view cannot take focus before it ends. */
const ENTER_ANIMATION_MS = 400;

/** Returns a ref for a view that replaces the pressed button. Moves keyboard focus to the view's first button. */
export function useFocusOnEnter() {
  const part = useRef<ViewInstance>(null);
  useEffect(() => {
    const timer = setTimeout(() => focusPanel(part.current), ENTER_ANIMATION_MS);
    return () => clearTimeout(timer);
  }, []);
  return part;
}
