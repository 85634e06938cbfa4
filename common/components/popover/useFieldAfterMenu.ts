import { useEffect, useRef } from 'react';
import type { TextInputInstance } from 'react-native';
import { afterModalCloses } from '@/platform/keyboard/dialogFocus';

/** Focuses a text input after the user has picked "reply" or "edit" in a popover, once the popover has closed. */
export function useFieldAfterMenu(isAsked: boolean) {
  const field = useRef<TextInputInstance>(null);
  useEffect(() => (isAsked ? afterModalCloses(() => field.current?.focus()) : undefined), [isAsked]);
  return field;
}
