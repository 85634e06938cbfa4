import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  /** The narrow padding lets two buttons share a row on a small phone. `flexGrow` fills the height of the row. */
  button: { minWidth: '16rem', flexGrow: 1, paddingHorizontal: '1.2rem' },
});
