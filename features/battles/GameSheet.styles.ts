import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { DRAG_HANDLE } from '@/common/components/theme/indicators';
import { texts } from '@/common/components/theme/texts';

export const gameSheetStyles = new LumacrestStyle({
  head: { alignItems: 'center', paddingTop: 10, paddingBottom: 4, gap: 12 },
  bar: DRAG_HANDLE,
  title: texts.title,
  content: { flex: 1 },
});
