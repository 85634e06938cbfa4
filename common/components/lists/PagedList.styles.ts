import { LumacrestStyle } from '../theme/LumacrestStyle';

export const pagedListStyles = new LumacrestStyle({
  content: { flexGrow: 1 },
  empty: { flexGrow: 1 },
  end: { minHeight: 72, alignItems: 'center', justifyContent: 'center' },
});
