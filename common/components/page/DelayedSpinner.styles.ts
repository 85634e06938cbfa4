import { LumacrestStyle } from '../theme/LumacrestStyle';

export const delayedSpinnerStyles = new LumacrestStyle({
  loader: { flexGrow: 1, paddingTop: 40, paddingBottom: 96 },
});
