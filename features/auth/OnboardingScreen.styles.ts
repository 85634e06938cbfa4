import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const styles = new LumacrestStyle({
  page: { backgroundColor: '$pageBackground' },
  content: { flexGrow: 1 },
});
