/*
 * Lays out the message bar. The hidden text that gives the field its height and the input laid
 * over it share `text`, so that both wrap at the same places.
 */
import { LumacrestStyle } from './LumacrestStyle';

/**
 * One line takes 22 + 2 * 11 = 44, which is the `minHeight` and the height of the button. A change
 * to `lineHeight` or `paddingVertical` has to keep that sum.
 */
export const messageBarStyles = new LumacrestStyle({
  bar: { borderTopWidth: 1, borderTopColor: '$hairlineColor', backgroundColor: 'white' },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 10, paddingVertical: 8, paddingHorizontal: 12 },
  option: { width: 32, height: 44, alignItems: 'center', justifyContent: 'center' },
  optionGlyph: { color: '$secondaryColor' },
  field: { flex: 1, minHeight: 44, maxHeight: 200, overflow: 'hidden', borderRadius: 22, backgroundColor: '$searchBarBackgroundColor' },
  text: {
    paddingVertical: 11,
    paddingHorizontal: 16,
    fontFamily: '$regularFont',
    fontSize: 16,
    lineHeight: 22,
    color: '$textColor',
    includeFontPadding: false,
  },
  measure: { opacity: 0 },
  input: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, textAlignVertical: 'top', outlineStyle: 'solid', outlineWidth: 0 },
  send: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center', backgroundColor: '$accentColor' },
  disabled: { backgroundColor: '$chatSecondaryColor' },
  glyph: { color: 'white' },
});
