import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';

export const libraryStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: 'white' },
  list: { paddingHorizontal: '$screenPadding', paddingTop: 12, paddingBottom: 40, gap: 20 },
  folder: { marginBottom: 16 },
  sectionHeader: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 44,
  },
  sectionTitle: { flexShrink: 1, fontFamily: '$mediumFont', fontSize: 17, lineHeight: 23, color: '$textColor' },
  seeMore: { fontFamily: '$boldFont', fontSize: 15, color: '$accentColor' },
  file: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 84,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: '$templateBorderColor',
  },
  cover: { width: 60, height: 60, borderRadius: 8 },
  fileTexts: { flex: 1, gap: 2 },
  fileTitle: { fontFamily: '$mediumFont', fontSize: 16, lineHeight: 21, color: '$textColor' },
  capitalized: { textTransform: 'capitalize' },
  fileDate: { fontFamily: '$regularFont', fontSize: 13, lineHeight: 18, color: MUTED_TEXT_COLOR },
  fileText: { fontFamily: '$regularFont', fontSize: 14, lineHeight: 19, color: '$textColor' },
  search: { marginTop: 12 },
  more: { paddingHorizontal: '$screenPadding' },
  card: { flexGrow: 1, alignItems: 'center', gap: 14, padding: 32 },
  cardCover: { width: 150, height: 150, borderRadius: 16 },
  cardTitle: { fontFamily: '$boldFont', fontSize: 24, lineHeight: 30, textAlign: 'center', color: '$textColor' },
  cardText: { fontFamily: '$regularFont', fontSize: 16, lineHeight: 24, textAlign: 'center', color: '$textColor' },
  cardSpace: { flex: 1 },
});
