/*
 * Styles for the carousel, its pages and its dots.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

/**
 * `titleAlone` and `activeDot` hold only what differs from `title` and `dot`, so they must come
 * after them in a style array. A dot's radius is half its size, which makes it a circle.
 */
export const styles = new LumacrestStyle({
  carousel: { flex: 1 },
  slides: { flexGrow: 1 },
  slide: { flex: 1 },
  image: { flex: 1, marginBottom: 15 },
  title: {
    textAlign: 'center',
    color: '$accentColor',
    fontSize: '$titleSize',
    lineHeight: '$titleLineHeight',
    fontFamily: '$boldFont',
  },
  titleAlone: { marginTop: 40 },
  description: {
    marginTop: '$titleMarginBottom',
    textAlign: 'center',
    color: '$descriptionColor',
    fontSize: '$descriptionSize',
    lineHeight: '2.5rem',
    fontFamily: '$descriptionFont',
  },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 8, alignSelf: 'center', marginTop: 20 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: '$secondaryColor' },
  activeDot: { backgroundColor: '$accentColor' },
});
