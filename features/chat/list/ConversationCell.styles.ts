import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';
import { texts } from '@/common/components/theme/texts';

const count = { fontFamily: '$boldFont', color: 'white' } as const;

export const conversationCellStyles = new LumacrestStyle({
  // The avatar is on the left, but comes last in the code: screen readers then announce the name first.
  content: { flexDirection: 'row-reverse', alignItems: 'center', paddingRight: 12, gap: 14 },
  texts: { flex: 1 },
  upper: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 8 },
  wrapped: { flexWrap: 'wrap' },
  title: { ...texts.name, flexShrink: 1, fontFamily: '$boldFont' },
  // `DateText` ends its text with a space; the negative margin cancels it.
  date: { flexShrink: 0, marginRight: -3, fontSize: 12, color: MUTED_TEXT_COLOR },
  // `DateText` starts its text with a space; the negative margin cancels it.
  wrappedDate: { marginLeft: -5 },
  description: { ...texts.note, lineHeight: 18 },
  lower: { minHeight: 25, flexDirection: 'row', alignItems: 'center', gap: 8 },
  message: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  preview: { ...texts.note, flexShrink: 1 },
  unread: { fontFamily: '$boldFont', color: '$textColor' },
  typing: { fontStyle: 'italic', color: MUTED_TEXT_COLOR },
  glyph: { color: MUTED_TEXT_COLOR },
  failed: { color: '$errorColor' },
  unreadGlyph: { color: '$textColor' },
  mark: { color: MUTED_TEXT_COLOR },
  badge: {
    width: 25,
    height: 25,
    borderRadius: 12.5,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '$accentColor',
  },
  mutedBadge: { backgroundColor: '$secondaryColor' },
  count: { ...count, fontSize: 13 },
  smallCount: { ...count, fontSize: 10 },
});
