import { LumacrestStyle } from '../theme/LumacrestStyle';

export const standInStyles = new LumacrestStyle({
  part: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
});
