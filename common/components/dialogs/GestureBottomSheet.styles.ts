import { LumacrestStyle } from '../theme/LumacrestStyle';
import { GRIP } from '../theme/signs';

export const gestureBottomSheetStyles = new LumacrestStyle({
  background: { backgroundColor: 'white', borderRadius: 20 },
  handle: { height: 32, alignItems: 'center', justifyContent: 'center' },
  bar: GRIP,
});
