import { LumacrestStyle } from '../LumacrestStyle';
import { texts } from '../theme/texts';

export const objectCoreFilterStyles = new LumacrestStyle({
  bar: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { ...texts.title, flex: 1 },
  dot: { position: 'absolute', top: -3, right: -3, width: 8, height: 8, borderRadius: 4, backgroundColor: '$accentColor' },
});
