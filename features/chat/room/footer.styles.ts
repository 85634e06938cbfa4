import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

/** Gives a footer the composer's height, plus the bottom safe area inset. */
export const footerInset = (bottom: number) => ({ minHeight: 61 + bottom, paddingBottom: bottom });

/** Styles of the footers that replace the composer during search and selection. */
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
