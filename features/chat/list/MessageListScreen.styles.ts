import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const messageListScreenStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: 'white' },
});
