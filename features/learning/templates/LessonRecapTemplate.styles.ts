/*
 * Styles the recap page: a full-width picture, a padded body and a row of suggested lessons. In a
 * point, `text` takes the width that the mark leaves, so that long lines wrap beside the mark and
 * not under it. `gap` is the spacer for a blank line.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const lessonResultStyles = new LumacrestStyle({
  page: { backgroundColor: 'white' },
  picture: { width: '100%', height: 240 },
  body: { paddingTop: 28, paddingHorizontal: 24, gap: 14 },
  title: { fontFamily: '$boldFont', fontSize: 26, lineHeight: 32, color: '$textColor' },
  point: { flexDirection: 'row', gap: 14 },
  mark: { marginTop: 5, color: '$accentColor' },
  text: { flex: 1, fontFamily: '$regularFont', fontSize: 17, lineHeight: 26, color: '$textColor' },
  strong: { fontFamily: '$boldFont' },
  gap: { height: 17 },
  nextTitle: {
    marginTop: 32,
    marginBottom: 14,
    marginHorizontal: 24,
    fontFamily: '$boldFont',
    fontSize: 20,
    lineHeight: 26,
    color: '$textColor',
  },
  next: { paddingLeft: 6, paddingRight: 14 },
  finish: { alignSelf: 'center', marginTop: 32 },
});
