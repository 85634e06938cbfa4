import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { TEXT_ON_IMAGE } from '@/common/components/theme/texts';

export const lessonCategoriesStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: '$pageBackgroundColor' },
  list: { flexGrow: 1, justifyContent: 'center', padding: 20, gap: 14 },
  market: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 8,
    paddingVertical: 10,
    paddingHorizontal: 16,
  },
  marketName: { fontFamily: '$mediumFont', fontSize: 16, color: '$textColor' },
  marketGlyph: { color: '$textColor' },
  tile: { justifyContent: 'center', borderRadius: 14, overflow: 'hidden' },
  shade: { flex: 1 },
  /** An overlay that keeps text readable on any image. */
  veil: { flex: 1, backgroundColor: 'rgba(255, 255, 255, 0.8)' },
  track: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 5,
    backgroundColor: 'rgba(255, 255, 255, 0.45)',
  },
  fill: { height: 5, backgroundColor: '$accentColor' },
  dropdown: { backgroundColor: 'rgba(0, 0, 0, 0.95)' },
  title: {
    ...TEXT_ON_IMAGE,
    marginVertical: 12,
    marginHorizontal: 24,
    fontFamily: '$boldFont',
    fontSize: 20,
    lineHeight: 26,
    textAlign: 'center',
  },
});
