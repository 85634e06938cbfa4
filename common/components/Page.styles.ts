import { LumacrestStyle } from './LumacrestStyle';
import { texts } from './theme/texts';

export const pageStyles = new LumacrestStyle({
  page: { flex: 1, backgroundColor: 'white' },
  // Leaves room for the way back and, at the other end, for as much.
  title: { maxWidth: '100% - 140', ...texts.title },
});
