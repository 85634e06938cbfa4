/*
 * Lays out a notification as a row: a round picture, then a column of texts that takes the
 * remaining width.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const notificationComponentStyles = new LumacrestStyle({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  picture: { width: 40, height: 40, borderRadius: 20 },
  texts: { flex: 1, gap: 2 },
  title: { ...texts.name, color: '$accentColor' },
  text: texts.note,
});
