import { LumacrestStyle } from '../theme/LumacrestStyle';

export const errorFieldStyles = new LumacrestStyle({
  text: {
    // Reserves the line's height while there is no message, so that the layout does not shift.
    minHeight: '1.8rem',
    lineHeight: '1.8rem',
    marginTop: 6,
    marginBottom: 2,
    color: '$inputErrorMessageColor',
    fontFamily: '$inputErrorMessageFontFamily',
    fontSize: '$inputErrorMessageFontSize',
  },
});
