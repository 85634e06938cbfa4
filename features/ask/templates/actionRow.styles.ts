import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const actionRowStyles = new LumacrestStyle({
  row: { backgroundColor: 'white' },
  content: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingVertical: 10,
    paddingHorizontal: 16,
  },
  inCell: { paddingHorizontal: 0 },
  glyph: { color: '$accentColor' },
  text: { ...texts.body, flex: 1, lineHeight: 21 },
  note: { ...texts.note, maxWidth: '35%' },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'white' },
  buttonGlyph: { color: '$accentColor' },
  strong: { backgroundColor: '$accentColor' },
  strongGlyph: { color: 'white' },
});
