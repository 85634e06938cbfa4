import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { QUIET } from '@/common/components/theme/quiet';

export const editNoticeStyles = new LumacrestStyle({
  notice: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingTop: 10, paddingHorizontal: 16 },
  glyph: { color: '$sentMessageBackground' },
  text: { flex: 1 },
  title: { fontFamily: '$mediumFont', fontSize: 14, color: '$sentMessageBackground' },
  preview: { fontFamily: '$regularFont', fontSize: 14, color: QUIET },
  cancel: { color: QUIET },
});
