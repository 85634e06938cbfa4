import { LumacrestStyle } from '../theme/LumacrestStyle';
import { texts } from '../theme/texts';

export const rankRowStyles = new LumacrestStyle({
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: '$hairlineColor',
  },
  ownRow: {
    marginHorizontal: -12,
    paddingHorizontal: 12,
    borderRadius: '$cardCorner',
    borderBottomColor: 'transparent',
    backgroundColor: '$accentColor 8%',
  },
  own: { color: '$accentColor' },
  face: { width: 40, height: 40, borderRadius: 20 },
  texts: { flex: 1 },
  name: texts.name,
  points: texts.note,
  rank: { fontFamily: '$boldFont', fontSize: 20, lineHeight: 26, color: '$accentColor' },
});
