import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { QUIET } from '@/common/components/theme/quiet';

const row = { paddingLeft: '$screenPadding', paddingRight: '$screenPadding', borderBottomWidth: 1, borderBottomColor: 'rgba(42, 42, 42, 0.08)' } as const;

export const notificationItemStyles = new LumacrestStyle({
  row: { ...row, backgroundColor: 'white' },
  unreadRow: { ...row, backgroundColor: 'rgb(251, 238, 240)' },
  content: { flexDirection: 'row', gap: 14, paddingVertical: 14 },
  picture: { width: 44, height: 44, borderRadius: 22 },
  texts: { flex: 1, gap: 4 },
  text: { fontFamily: '$regularFont', fontSize: 15, lineHeight: 21, color: '$textColor' },
  strong: { fontFamily: '$mediumFont' },
  quotation: { fontFamily: '$regularFont', fontSize: 15, lineHeight: 21, color: QUIET },
  date: { marginLeft: -3, fontFamily: '$regularFont', fontSize: 13, color: QUIET },
  dot: { width: 8, height: 8, marginTop: 6, borderRadius: 4, backgroundColor: '$accentColor' },
  delete: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '$errorColor' },
  deleteGlyph: { color: 'white' },
});
