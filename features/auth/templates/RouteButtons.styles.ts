import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const styles = new LumacrestStyle({
  /** Leaves room for two words in half of a small phone's width. */
  button: { minWidth: '16rem', paddingHorizontal: '1.2rem' },
});
