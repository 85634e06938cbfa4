import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const lessonCategoriesStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: '$pageBackgroundColor' },
  list: { flexGrow: 1, justifyContent: 'center', padding: 20, gap: 14 },
  market: { flexDirection: 'row', alignItems: 'center', alignSelf: 'center', gap: 8, paddingVertical: 10, paddingHorizontal: 16 },
  marketName: { fontFamily: '$mediumFont', fontSize: 16, color: '$textColor' },
  marketGlyph: { color: '$textColor' },
  tile: { borderRadius: 14, overflow: 'hidden' },
  shade: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 24 },
  title: { fontFamily: '$boldFont', fontSize: 20, lineHeight: 26, textAlign: 'center', color: 'white' },
});
