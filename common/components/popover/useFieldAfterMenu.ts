import { useEffect, useRef } from 'react';
import type { TextInputInstance } from 'react-native';

/** Milliseconds until a menu has gone: as long as it is there, it holds the focus. */
const MENU_CLOSING = 300;

/** For the field that a choice in a pop-over leads to: it takes the focus once `isAsked` is true. */
export function useFieldAfterMenu(isAsked: boolean) {
  const field = useRef<TextInputInstance>(null);
  useEffect(() => {
    if (!isAsked) return undefined;
    const timer = setTimeout(() => field.current?.focus(), MENU_CLOSING);
    return () => clearTimeout(timer);
  }, [isAsked]);
  return field;
}
