import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  page: { backgroundColor: '$pageBackground' },
  content: { flexGrow: 1 },
});
