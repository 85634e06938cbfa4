import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const styles = new LumacrestStyle({
  question: { flexGrow: 1, gap: '1rem', paddingTop: '2rem' },
});
