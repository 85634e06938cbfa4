import { LumacrestStyle } from '@/common/components/LumacrestStyle';

/** What stands in place of the composer. */
export const footerStyles = new LumacrestStyle({
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 24,
    minHeight: 61,
    paddingHorizontal: 24,
    borderTopWidth: 1,
    borderTopColor: 'rgba(42, 42, 42, 0.1)',
    backgroundColor: 'white',
  },
  glyph: { color: '$sentMessageBackground' },
  disabled: { color: 'rgb(154, 154, 154)' },
  cancel: { color: '$iconColor' },
  text: { flex: 1, fontFamily: '$regularFont', fontSize: 16, color: '$textColor' },
  count: { flex: 1, textAlign: 'right', fontFamily: '$regularFont', fontSize: 16, color: '$textColor' },
});
