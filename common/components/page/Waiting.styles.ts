import { LumacrestStyle } from '../theme/LumacrestStyle';

export const waitingStyles = new LumacrestStyle({
  loader: { flexGrow: 1, paddingTop: 40, paddingBottom: 96 },
});
