import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { QUIET } from '@/common/components/theme/quiet';

export const typingIndicatorStyles = new LumacrestStyle({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingTop: 10, paddingLeft: 4 },
  /** In the middle of the column of pictures, so that the dots begin where the bubbles do. */
  picture: { width: 24, height: 24, marginRight: 4, borderRadius: 12 },
  label: { flexShrink: 1, fontFamily: '$regularFont', fontSize: 13, color: QUIET },
});
