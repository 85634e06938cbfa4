import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

const chip = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: 8,
  height: 34,
  maxWidth: 240,
  paddingHorizontal: 12,
  borderRadius: 17,
} as const;

export const messageTagsBarStyles = new LumacrestStyle({
  bar: { borderTopWidth: 1, borderTopColor: '$hairlineColor', backgroundColor: 'white' },

  offers: { flexGrow: 0 },
  offersContent: { gap: 8, paddingTop: 10, paddingHorizontal: 12 },
  offer: { ...chip, borderWidth: 1, borderColor: '$thirdColor' },
  offerText: { flexShrink: 1, fontFamily: '$regularFont', fontSize: 15, color: '$textColor' },
  offerGlyph: { color: '$accentColor' },

  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 10, paddingVertical: 8, paddingHorizontal: 12 },
  chosen: { flex: 1, maxHeight: 132, borderRadius: 22, backgroundColor: '$searchBarBackgroundColor' },
  chosenContent: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6, padding: 5 },
  chip: { ...chip, backgroundColor: '$sentMessageBackground' },
  chipText: { flexShrink: 1, fontFamily: '$regularFont', fontSize: 15, color: '$sentMessageTextColor' },
  chipGlyph: { color: '$sentMessageTextColor' },
  input: {
    flexGrow: 1,
    flexBasis: 120,
    minWidth: 0,
    // Makes the text input as tall as the box around it.
    height: 44,
    marginVertical: -5,
    paddingVertical: 0,
    paddingHorizontal: 10,
    fontFamily: '$regularFont',
    fontSize: 16,
    color: '$textColor',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  send: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '$accentColor',
  },
  sendGlyph: { color: 'white' },

  hint: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 32, paddingHorizontal: 16, paddingBottom: 8 },
  face: { width: 20, height: 20, borderRadius: 10, overflow: 'hidden' },
  hintText: { ...texts.note, flex: 1 },
  action: { flexShrink: 1, maxWidth: '60%', paddingVertical: 4 },
  actionText: { textAlign: 'right', fontFamily: '$mediumFont', fontSize: 14, color: '$accentColor' },
});
