import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  /** Narrow padding fits two words in half a small phone's width; `flexGrow` gives both buttons the same height. */
  button: { minWidth: '16rem', flexGrow: 1, paddingHorizontal: '1.2rem' },
});
