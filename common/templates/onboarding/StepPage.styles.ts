import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const styles = new LumacrestStyle({
  question: { flexGrow: 1, paddingTop: '2rem' },
});
