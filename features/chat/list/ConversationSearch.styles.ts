import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { QUIET } from '@/common/components/theme/quiet';

export const conversationSearchStyles = new LumacrestStyle({
  section: { paddingTop: 24, paddingBottom: 8, paddingHorizontal: 20, fontFamily: '$boldFont', fontSize: 18, color: '$iconColor' },
  message: { minHeight: 64, paddingVertical: 12, marginHorizontal: 20, gap: 4, borderTopWidth: 1, borderTopColor: 'rgba(42, 42, 42, 0.1)' },
  head: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 8 },
  author: { flexShrink: 1, fontFamily: '$regularFont', fontSize: 14, color: QUIET },
  date: { flexShrink: 0, marginRight: -3, fontSize: 12, color: QUIET },
  line: { flexDirection: 'row', gap: 8 },
  glyph: { marginTop: 3, color: '$accentColorSecondary' },
  text: { flexShrink: 1, fontFamily: '$regularFont', fontSize: 15, lineHeight: 21, color: '$textColor' },
  hit: { fontFamily: '$boldFont', color: '$accentColor' },
});
