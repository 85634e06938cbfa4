import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const eventItemStyles = new LumacrestStyle({
  card: { padding: 16, borderRadius: '$cardCorner' },
  fixed: { height: 145, paddingVertical: 10, overflow: 'hidden' },
  chips: { gap: 8, height: 28 },
  chip: { height: 22, backgroundColor: 'rgba(0, 0, 0, 0.2)' },
  title: { ...texts.title, marginVertical: 4, color: 'white' },
  date: { ...texts.note, color: 'white' },
  delete: { color: '$errorColor' },
});
