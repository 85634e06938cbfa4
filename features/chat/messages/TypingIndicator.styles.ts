import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { QUIET } from '@/common/components/theme/quiet';

export const typingIndicatorStyles = new LumacrestStyle({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingTop: 10, paddingLeft: 4 },
  picture: { width: 24, height: 24, borderRadius: 12 },
  dots: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 28,
    paddingHorizontal: 10,
    borderRadius: 14,
    backgroundColor: '$receivedMessageBackground',
  },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: '$sentMessageBackground' },
  label: { flexShrink: 1, fontFamily: '$regularFont', fontSize: 13, color: QUIET },
});
