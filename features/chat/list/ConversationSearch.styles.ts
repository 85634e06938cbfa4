import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';
import { texts } from '@/common/components/theme/texts';

export const conversationSearchStyles = new LumacrestStyle({
  section: { ...texts.title, paddingTop: 24, paddingBottom: 8, paddingHorizontal: 20 },
  message: {
    minHeight: 64,
    paddingVertical: 12,
    marginHorizontal: 20,
    gap: 4,
    borderTopWidth: 1,
    borderTopColor: '$hairlineColor',
  },
  head: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 8 },
  author: { ...texts.note, flexShrink: 1 },
  date: { flexShrink: 0, marginRight: -3, fontSize: 12, color: MUTED_TEXT_COLOR },
  line: { flexDirection: 'row', gap: 8 },
  glyph: { marginTop: 3, color: '$accentColorSecondary' },
  text: { ...texts.body, flexShrink: 1, lineHeight: 22 },
  hit: { fontFamily: '$boldFont', color: '$accentColor' },
});
