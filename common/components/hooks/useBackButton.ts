import { useEffect, useEffectEvent } from 'react';
import { onBackButton } from '@/platform/keyboard/backButton';
import { useIsScreenFocused } from './useIsScreenFocused';

/** Overrides the system back button with `handler` while `isActive` is true and the screen is focused. */
export function useBackButton(isActive: boolean, handler: () => void) {
  const isListening = useIsScreenFocused() && isActive;
  const handle = useEffectEvent(handler);
  useEffect(() => {
    if (!isListening) return undefined;
    return onBackButton(() => {
      handle();
      return true;
    });
  }, [isListening]);
}
