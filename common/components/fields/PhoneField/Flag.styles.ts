import { LumacrestStyle } from '../../theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  // The line gives white flags an edge.
  flag: { width: 30, height: 20, borderWidth: 1, borderRadius: 2, borderColor: '$hairlineColor' },
});
