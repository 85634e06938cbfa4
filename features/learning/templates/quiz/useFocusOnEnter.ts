import { useEffect, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import { focusPanel } from '@/platform/keyboard/dialogFocus';

/** How long a view's enter animation takes. The view cannot take keyboard focus until it has ended. */
const ENTER_ANIMATION_MS = 400;

/** Returns a ref for a newly shown view. Once the view has appeared, keyboard focus moves to its first button. */
export function useFocusOnEnter() {
  const part = useRef<ViewInstance>(null);
  useEffect(() => {
    const timer = setTimeout(() => focusPanel(part.current), ENTER_ANIMATION_MS);
    return () => clearTimeout(timer);
  }, []);
  return part;
}
