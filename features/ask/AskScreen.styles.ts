import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const askStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: '$chatBackground' },
  content: { paddingTop: 8, paddingBottom: 12 },
});
