import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const roomStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: '$chatBackground' },
});
