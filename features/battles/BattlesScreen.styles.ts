import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const battlesStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: 'white' },
  page: { padding: '$screenPadding', paddingBottom: 40, gap: 32 },
  section: {},
  sectionHead: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  sectionTitle: { ...texts.title, flexShrink: 1 },
  subtitle: { ...texts.note, marginBottom: 8 },
  more: { fontFamily: '$boldFont', fontSize: 15, color: '$accentColor' },
  nothing: { ...texts.note, paddingVertical: 12 },
  play: { alignSelf: 'center' },

  list: { paddingTop: 8, paddingHorizontal: '$screenPadding', paddingBottom: 40 },
  row: {
    minHeight: 80,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: '$hairlineColor',
  },
  cover: { width: 56, height: 56, borderRadius: '$smallCorner' },
  texts: { flex: 1, gap: 2 },
  name: texts.name,
  note: texts.note,
  points: { ...texts.name, fontFamily: '$boldFont', color: '$accentColor' },
});
