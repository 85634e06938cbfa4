import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  /**
   * Narrow padding lets a two-word label fit when two buttons share a row on a small phone. `flexGrow` makes them
   * equally tall.
   */
  button: { minWidth: '16rem', flexGrow: 1, paddingHorizontal: '1.2rem' },
});
