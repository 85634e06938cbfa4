import { LumacrestStyle } from '../theme/LumacrestStyle';
import { FILTER_DOT } from '../theme/indicators';
import { texts } from '../theme/texts';

export const objectCoreFilterStyles = new LumacrestStyle({
  bar: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { ...texts.title, flex: 1 },
  dot: FILTER_DOT,
});
