/*
 * Lays out one lesson row: a fixed 60 by 60 picture, then a text column that takes the remaining
 * width.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const lessonPreviewStyles = new LumacrestStyle({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingVertical: 10 },
  picture: { width: 60, height: 60, borderRadius: 10 },
  texts: { flex: 1, gap: 4 },
  chips: { height: 20 },
  title: { fontFamily: '$regularFont', fontSize: 16, lineHeight: 21, color: '$textColor' },
});
