import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const roomStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: '$chatBackground' },
});
