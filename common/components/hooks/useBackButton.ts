import { useEffect, useEffectEvent } from 'react';
import { onBackButton } from '@/platform/keyboard/backButton';
import { useIsInFront } from './useIsInFront';

/** While `isActive` and the screen is in front, the back button does this and does not leave the screen. */
export function useBackButton(isActive: boolean, handler: () => void) {
  const isListening = useIsInFront() && isActive;
  const handle = useEffectEvent(handler);
  useEffect(() => {
    if (!isListening) return undefined;
    return onBackButton(() => {
      handle();
      return true;
    });
  }, [isListening]);
}
