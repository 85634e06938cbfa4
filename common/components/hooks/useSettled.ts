import { useIsFocused } from '@react-navigation/native';
import { useDelayedFlag } from './useDelayedFlag';

/** Time within which a second tap counts as an accidental double tap, meant for the previous content. */
export const DOUBLE_TAP_MS = 350;

/** Returns false just after the screen gains focus, so that callers can ignore an accidental double tap. */
export const useSettled = () => useDelayedFlag(useIsFocused(), DOUBLE_TAP_MS);
