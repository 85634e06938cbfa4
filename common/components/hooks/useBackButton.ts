import { useEffect, useEffectEvent } from 'react';
import { onBackButton } from '@/platform/keyboard/backButton';
import { useIsScreenFocused } from './useIsScreenFocused';

/** While `isActive` and the screen is in front, the back button does this and does not leave the screen. */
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
