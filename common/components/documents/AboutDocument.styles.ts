import { LumacrestStyle } from '../theme/LumacrestStyle';
import { texts } from '../theme/texts';

export const aboutDocumentStyles = new LumacrestStyle({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 20,
    borderBottomWidth: 1,
    borderBottomColor: '$hairlineColor',
  },
  text: { ...texts.note, flex: 1 },
  glyph: { color: '$iconColor' },
});
