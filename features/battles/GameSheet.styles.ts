import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const gameSheetStyles = new LumacrestStyle({
  head: { alignItems: 'center', paddingTop: 10, paddingBottom: 4, gap: 12 },
  bar: { width: 40, height: 4, borderRadius: 2, backgroundColor: '$thirdColor' },
  title: texts.title,
  content: { flex: 1 },
});
