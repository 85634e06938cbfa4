import { useIsFocused } from '@react-navigation/native';
import { useDelayedFlag } from './useDelayedFlag';

/** A tap this soon after a screen change may be the second half of a double tap on the previous screen. */
export const DOUBLE_TAP_MS = 350;

/** Returns false just after the screen gains focus, so that callers can ignore an accidental double tap. */
export const useSettled = () => useDelayedFlag(useIsFocused(), DOUBLE_TAP_MS);
