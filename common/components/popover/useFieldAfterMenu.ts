import { useEffect, useRef } from 'react';
import type { TextInputInstance } from 'react-native';
import { afterModalCloses } from '@/platform/keyboard/dialogFocus';

/** For the field that a choice in a pop-over leads to: it takes the focus once `isAsked` is true. */
export function useFieldAfterMenu(isAsked: boolean) {
  const field = useRef<TextInputInstance>(null);
  useEffect(() => (isAsked ? afterModalCloses(() => field.current?.focus()) : undefined), [isAsked]);
  return field;
}
