/*
 * Styles the country button inside the phone input; its right border separates it from the number.
 */
import { LumacrestStyle } from '../../theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  region: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 15,
    borderRightWidth: '$inputBorderWidth',
    borderColor: 'rgb(199, 199, 199)',
  },
  code: { color: '$textColor', fontFamily: '$mediumFont', fontSize: 16 },
});
