/*
 * Styles a step's title and description. `padded` and `fixed` apply to the container around both
 * texts, and the component switches them on independently of each other.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  padded: { paddingTop: 40 },
  fixed: { height: 100 },
  title: {
    marginBottom: '$titleMarginBottom',
    color: '$titleColor',
    fontFamily: '$titleFont',
    fontSize: '$titleSize',
    lineHeight: '$titleLineHeight',
  },
  description: {
    marginBottom: '$descriptionMarginBottom',
    color: '$descriptionColor',
    fontFamily: '$descriptionFont',
    fontSize: '$descriptionSize',
    lineHeight: '2.5rem',
  },
});
