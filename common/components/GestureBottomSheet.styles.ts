/*
 * Styles a white sheet with a handle 32 high; the bar's radius, half its height of 4, rounds its
 * ends fully.
 */
import { LumacrestStyle } from './LumacrestStyle';

export const gestureBottomSheetStyles = new LumacrestStyle({
  background: { backgroundColor: 'white', borderRadius: 20 },
  handle: { height: 32, alignItems: 'center', justifyContent: 'center' },
  bar: { width: 40, height: 4, borderRadius: 2, backgroundColor: '$thirdColor' },
});
