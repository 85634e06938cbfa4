import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const filterStyles = new LumacrestStyle({
  list: { paddingHorizontal: 20, paddingTop: 12, gap: 12 },
  heading: { paddingVertical: 12, ...texts.title },
  row: { minHeight: 48 },
  group: texts.name,
  tag: { minHeight: 48, paddingLeft: 20 },
});
