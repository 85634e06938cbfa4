import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const gamesStyles = new LumacrestStyle({
  page: { paddingHorizontal: '$screenPadding', paddingBottom: 40 },
  degree: { paddingTop: 24 },
  heading: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  title: { ...texts.title, flexShrink: 1 },
  glyph: { color: '$iconColor' },
  subtitle: { ...texts.note, marginBottom: 8 },
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: '$hairlineColor',
  },
  rank: { ...texts.name, minWidth: 36, fontFamily: '$boldFont', color: '$accentColor' },
  picture: { width: 40, height: 40, borderRadius: '$smallCorner' },
  texts: { flex: 1, gap: 2 },
  name: texts.name,
  date: texts.caption,
  points: { ...texts.name, fontFamily: '$boldFont', color: '$accentColor' },
});
