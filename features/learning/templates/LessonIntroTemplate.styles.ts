/*
 * Sets the look of the lesson intro page: white text gathered at the bottom edge, over a
 * full-screen picture.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const lessonIntroStyles = new LumacrestStyle({
  page: { justifyContent: 'flex-end' },
  title: { fontFamily: '$boldFont', fontSize: 32, lineHeight: 38, color: 'white' },
  summary: { minHeight: 50, fontFamily: '$regularFont', fontSize: 18, lineHeight: 25, color: 'white' },
  button: { marginTop: 12 },
});
