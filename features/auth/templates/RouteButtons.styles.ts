import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  /** Leaves room for two words in half of a small phone's width; as high as the one beside it. */
  button: { minWidth: '16rem', flexGrow: 1, paddingHorizontal: '1.2rem' },
});
