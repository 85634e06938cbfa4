import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const messageListScreenStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: 'white' },
});
