import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const battleListStyles = new LumacrestStyle({
  search: { marginVertical: 8 },
  content: { paddingHorizontal: '$screenPadding', paddingBottom: 40 },
  row: {
    minHeight: 88,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: '$hairlineColor',
  },
  picture: { width: 64, height: 64, borderRadius: '$cardCorner' },
  texts: { flex: 1, gap: 2 },
  title: texts.name,
  summary: texts.note,
  date: texts.caption,
});
