/*
 * Styles radio options that sit side by side and wrap onto further lines when the row is full. The
 * circle and its dot have radii of half their size, which makes them round. Labels may shrink, so
 * long texts wrap beside their circle.
 */
import { LumacrestStyle } from '../theme/LumacrestStyle';

export const radioGroupStyles = new LumacrestStyle({
  options: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24, rowGap: 12 },
  option: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  circle: {
    width: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: '$inputBorderWidth',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '$radioBackgroundColor',
    borderColor: '$radioBorderColor',
  },
  circleSelected: { backgroundColor: '$radioSelectedBackgroundColor', borderColor: '$radioSelectedBorderColor' },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: '$radioSelectedIconColor' },
  label: { flexShrink: 1, color: '$textColor', fontFamily: '$regularFont', fontSize: '2rem' },
});
