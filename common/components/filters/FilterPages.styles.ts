import { LumacrestStyle } from '../LumacrestStyle';
import { texts } from '../theme/texts';

export const filterPagesStyles = new LumacrestStyle({
  page: { flex: 1, overflow: 'hidden', backgroundColor: 'white' },
  pages: { flex: 1, flexDirection: 'row' },
  title: texts.title,
});
