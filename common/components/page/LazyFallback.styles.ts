import { LumacrestStyle } from '../theme/LumacrestStyle';

export const lazyFallbackStyles = new LumacrestStyle({
  part: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
});
