/*
 * Centres a glyph and short texts in the space that is left.
 */
import { LumacrestStyle } from './LumacrestStyle';
import { QUIET } from './theme/quiet';

/**
 * The paddings differ by 96 - 40 = 56, which lifts the content by half of that, 28 points.
 */
export const noticeStyles = new LumacrestStyle({
  // A little above the middle, where the eye rests.
  notice: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingTop: 40, paddingBottom: 96, paddingHorizontal: 40, gap: 20 },
  glyph: { color: '$thirdColor' },
  texts: { maxWidth: 320, alignItems: 'center', gap: 8 },
  title: { fontFamily: '$mediumFont', fontSize: 18, lineHeight: 24, color: '$textColor', textAlign: 'center' },
  text: { fontFamily: '$regularFont', fontSize: 15, lineHeight: 22, color: QUIET, textAlign: 'center' },
});
