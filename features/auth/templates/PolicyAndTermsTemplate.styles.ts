/*
 * Styles for the terms step. `terms` grows to fill the space above the bottom buttons, and `link`
 * adds vertical padding so that each underlined line is easier to press.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  terms: { flexGrow: 1, paddingTop: '7rem', alignItems: 'center' },
  description: {
    marginBottom: '2rem',
    textAlign: 'center',
    color: '$descriptionColor',
    fontFamily: '$descriptionFont',
    fontSize: '$descriptionSize',
    lineHeight: '2.5rem',
  },
  consent: { marginTop: '2rem' },
  link: {
    paddingVertical: 12,
    textDecorationLine: 'underline',
    color: '$accentColor',
    fontFamily: '$regularFont',
    fontSize: '$descriptionSize',
  },
});
