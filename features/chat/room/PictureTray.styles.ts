import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const pictureTrayStyles = new LumacrestStyle({
  tray: { gap: 14, paddingTop: 14, paddingHorizontal: 16 },
  picture: { width: 64, height: 64, borderRadius: 10 },
  remove: {
    position: 'absolute',
    top: -8,
    right: -8,
    width: 22,
    height: 22,
    borderRadius: 11,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
    boxShadow: '0px 1px 4px rgba(42, 42, 42, 0.3)',
  },
  glyph: { color: '$iconColor' },
});
