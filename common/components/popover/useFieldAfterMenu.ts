import { useEffect, useRef } from 'react';
import type { TextInputInstance } from 'react-native';
import { afterModalCloses } from '@/platform/keyboard/dialogFocus';

/** Focuses a text input for each new `reason` to write, once the menu or dialog that is still open has closed. */
export function useFieldAfterMenu(reason: unknown) {
  const field = useRef<TextInputInstance>(null);
  useEffect(() => (reason ? afterModalCloses(() => field.current?.focus()) : undefined), [reason]);
  return field;
}
