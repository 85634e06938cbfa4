import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const searchFooterStyles = new LumacrestStyle({
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 24,
    minHeight: 60,
    paddingHorizontal: 24,
    borderTopWidth: 1,
    borderTopColor: 'rgba(42, 42, 42, 0.1)',
    backgroundColor: 'white',
  },
  glyph: { color: '$sentMessageBackground' },
  disabled: { color: 'rgb(154, 154, 154)' },
  count: { flex: 1, textAlign: 'right', fontFamily: '$regularFont', fontSize: 16, color: '$textColor' },
});
