import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const messageListStyles = new LumacrestStyle({
  list: { flex: 1 },
  content: { paddingTop: 8, paddingBottom: 12 },
  loader: { height: 44 },
});
