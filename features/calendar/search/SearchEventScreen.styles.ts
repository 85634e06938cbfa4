import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const searchEventStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: 'white' },
  filter: { flex: 1 },
  list: { padding: '$screenPadding', gap: 12 },
});
