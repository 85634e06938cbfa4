import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const searchEventStyles = new LumacrestStyle({
  list: { padding: '$screenPadding', gap: 12 },
});
