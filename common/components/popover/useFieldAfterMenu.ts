import { useEffect, useRef } from 'react';
import type { TextInputInstance } from 'react-native';
import { afterModalCloses } from '@/platform/keyboard/dialogFocus';

/**
 * Returns a ref for a text input that a popover option focuses. The input gets the focus once `isAsked` is true and the
 * popover's modal has closed.
 */
export function useFieldAfterMenu(isAsked: boolean) {
  const field = useRef<TextInputInstance>(null);
  useEffect(() => (isAsked ? afterModalCloses(() => field.current?.focus()) : undefined), [isAsked]);
  return field;
}
