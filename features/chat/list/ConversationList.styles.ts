import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const conversationListStyles = new LumacrestStyle({
  content: { flexGrow: 1 },
  // The last row and the way to the archive can be scrolled clear of the round button.
  footer: { paddingTop: 24, paddingBottom: 96, alignItems: 'center', gap: 16 },
  notice: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 40, gap: 20 },
  noticeGlyph: { color: '$thirdColor' },
  noticeText: { maxWidth: 300, textAlign: 'center', fontFamily: '$regularFont', fontSize: 16, lineHeight: 24, color: '$textColor' },
});
