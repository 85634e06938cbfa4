import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const attachmentListStyles = new LumacrestStyle({
  content: { padding: '$screenPadding', paddingBottom: 40 },
  list: { gap: 12 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingHorizontal: 12,
    paddingVertical: 10,
  },
  box: { borderWidth: 1, borderColor: '$hairlineColor', borderRadius: '$cardCorner' },
  separator: { borderBottomWidth: 1, borderBottomColor: '$hairlineColor' },
  glyph: { color: '$accentColor' },
  texts: { flex: 1 },
  name: texts.name,
  date: texts.caption,
  action: { color: '$iconColor' },
});
