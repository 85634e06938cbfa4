import { useEffect, useRef } from 'react';
import type { TextInputInstance } from 'react-native';
import { afterModalCloses } from '@/platform/keyboard/dialogFocus';

/** Focuses a text input when `isAsked` turns true, once the menu or dialog that is still open has closed. */
export function useFieldAfterMenu(isAsked: boolean) {
  const field = useRef<TextInputInstance>(null);
  useEffect(() => (isAsked ? afterModalCloses(() => field.current?.focus()) : undefined), [isAsked]);
  return field;
}
