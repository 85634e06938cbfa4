import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { QUIET } from '@/common/components/theme/quiet';

export const notificationComponentStyles = new LumacrestStyle({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  picture: { width: 40, height: 40, borderRadius: 20 },
  texts: { flex: 1, gap: 2 },
  title: { fontFamily: '$mediumFont', fontSize: 15, lineHeight: 20, color: '$accentColor' },
  text: { fontFamily: '$regularFont', fontSize: 14, lineHeight: 19, color: QUIET },
});
