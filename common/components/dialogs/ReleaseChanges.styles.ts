import { LumacrestStyle } from '../theme/LumacrestStyle';
import { texts } from '../theme/texts';

export const releaseChangesStyles = new LumacrestStyle({
  changes: { gap: 20 },
  change: { flexDirection: 'row', gap: 16 },
  glyph: { color: '$accentColor', marginTop: 1 },
  texts: { flex: 1, gap: 4 },
  title: { ...texts.name, fontFamily: '$boldFont' },
  description: texts.body,
});
