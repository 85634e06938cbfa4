import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const messageInRoomStyles = new LumacrestStyle({
  unread: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingTop: 20, paddingHorizontal: 16 },
  rule: { flex: 1, height: 1, backgroundColor: '$accentColor', opacity: 0.3 },
  unreadText: { fontFamily: '$mediumFont', fontSize: 13, color: '$accentColor' },
  mark: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, backgroundColor: '$dateBackgroundColor' },
});
