import { useIsFocused } from '@react-navigation/native';
import { useDelayedFlag } from './useDelayedFlag';

/** Milliseconds in which the second tap of a hurried finger comes, meant for what stood there before. */
export const DOUBLE_TAP = 350;

/** False while the screen has only just come to the front. */
export const useSettled = () => useDelayedFlag(useIsFocused(), DOUBLE_TAP);
