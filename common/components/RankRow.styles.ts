/*
 * Styles a row of a ranking, with a variant that sets off one's own.
 */
import { LumacrestStyle } from './LumacrestStyle';
import { texts } from './theme/texts';

/**
 * In `ownRow` margin -12 and padding 12 cancel out: the tint reaches further while the content
 * stays in line. The transparent border keeps the height.
 */
export const rankRowStyles = new LumacrestStyle({
  row: { minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8, borderBottomWidth: 1, borderBottomColor: '$hairlineColor' },
  ownRow: { marginHorizontal: -12, paddingHorizontal: 12, borderRadius: '$cardCorner', borderBottomColor: 'transparent', backgroundColor: '$accentColor 8%' },
  rank: { ...texts.name, minWidth: 24, textAlign: 'center', fontFamily: '$boldFont' },
  own: { color: '$accentColor' },
  face: { width: 40, height: 40, borderRadius: 20 },
  name: { ...texts.name, flex: 1 },
  points: { ...texts.name, fontFamily: '$boldFont', color: '$accentColor' },
});
