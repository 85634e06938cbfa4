import { LumacrestStyle } from '../theme/LumacrestStyle';

export const errorFieldStyles = new LumacrestStyle({
  text: {
    // The line keeps its place while there is no message, so that nothing below it jumps.
    minHeight: '1.8rem',
    lineHeight: '1.8rem',
    marginTop: 6,
    marginBottom: 2,
    color: '$inputErrorMessageColor',
    fontFamily: '$inputErrorMessageFontFamily',
    fontSize: '$inputErrorMessageFontSize',
  },
});
