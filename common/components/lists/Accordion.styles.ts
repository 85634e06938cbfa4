import { LumacrestStyle } from '../theme/LumacrestStyle';

export const accordionStyles = new LumacrestStyle({
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, minHeight: 48 },
  title: { flexShrink: 1, fontFamily: '$boldFont', fontSize: 20, lineHeight: 26, color: '$textColor' },
  glyph: { color: '$textColor' },
  box: { maxHeight: '42rem', paddingHorizontal: 16, borderRadius: 14, overflow: 'hidden', backgroundColor: 'white' },
  /** Replaces the maximum height of `box` while the system font size is large. */
  highBox: { maxHeight: '84rem' },
  line: { height: 1, backgroundColor: '$templateBorderColor' },
});
