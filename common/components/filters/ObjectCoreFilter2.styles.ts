import { LumacrestStyle } from '../LumacrestStyle';
import { texts } from '../theme/texts';

export const objectCoreFilterStyles = new LumacrestStyle({
  bar: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  title: { ...texts.title, flex: 1 },
  dot: { position: 'absolute', top: 8, right: 6, width: 8, height: 8, borderRadius: 4, backgroundColor: '$accentColor' },
});
