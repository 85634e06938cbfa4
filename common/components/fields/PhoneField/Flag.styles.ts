import { LumacrestStyle } from '../../theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  // The border keeps white flags visible on a white background.
  flag: { width: 30, height: 20, borderWidth: 1, borderRadius: 2, borderColor: '$hairlineColor' },
});
