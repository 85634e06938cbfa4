import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const searchEventStyles = new LumacrestStyle({
  list: { padding: '$screenPadding', gap: 12 },
});
