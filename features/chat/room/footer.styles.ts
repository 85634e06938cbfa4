import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

/** As high as the composer, above the room that the phone wants for itself. */
export const footerInset = (bottom: number) => ({ minHeight: 61 + bottom, paddingBottom: bottom });

/** What stands in place of the composer. */
export const footerStyles = new LumacrestStyle({
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 24,
    paddingHorizontal: 24,
    borderTopWidth: 1,
    borderTopColor: '$hairlineColor',
    backgroundColor: 'white',
  },
  glyph: { color: '$sentMessageBackground' },
  disabled: { color: 'rgb(154, 154, 154)' },
  cancel: { color: '$iconColor' },
  text: { flex: 1, fontFamily: '$regularFont', fontSize: 16, color: '$textColor' },
  count: { flex: 1, textAlign: 'right', fontFamily: '$regularFont', fontSize: 16, color: '$textColor' },
});
