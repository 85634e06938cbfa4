import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

const row = { paddingLeft: '$screenPadding', paddingRight: '$screenPadding' } as const;

export const notificationItemStyles = new LumacrestStyle({
  row: { ...row, backgroundColor: 'white' },
  unreadRow: { ...row, backgroundColor: 'rgb(251, 238, 240)' },
  content: { flexDirection: 'row', gap: 14, paddingVertical: 14 },
  picture: { width: 44, height: 44, borderRadius: 22 },
  texts: { flex: 1, gap: 4 },
  text: { ...texts.body, lineHeight: 22 },
  strong: { fontFamily: '$mediumFont' },
  quotation: texts.note,
  date: { ...texts.caption, marginLeft: -3 },
  /** The "mark all as read" button in the header. */
  readAll: { fontSize: 14 },
  dot: { width: 8, height: 8, marginTop: 6, borderRadius: 4, backgroundColor: '$accentColor' },
});
