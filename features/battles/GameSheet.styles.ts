import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { GRIP } from '@/common/components/theme/signs';
import { texts } from '@/common/components/theme/texts';

export const gameSheetStyles = new LumacrestStyle({
  head: { alignItems: 'center', paddingTop: 10, paddingBottom: 4, gap: 12 },
  bar: GRIP,
  title: texts.title,
  content: { flex: 1 },
});
