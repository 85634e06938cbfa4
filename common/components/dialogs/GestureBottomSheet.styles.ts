import { LumacrestStyle } from '../theme/LumacrestStyle';
import { DRAG_HANDLE } from '../theme/indicators';

export const gestureBottomSheetStyles = new LumacrestStyle({
  background: { backgroundColor: 'white', borderRadius: 20 },
  handle: { height: 32, alignItems: 'center', justifyContent: 'center' },
  bar: DRAG_HANDLE,
});
