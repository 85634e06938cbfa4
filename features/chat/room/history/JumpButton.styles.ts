import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const jumpButtonStyles = new LumacrestStyle({
  place: { position: 'absolute', right: 14, bottom: 14 },
  button: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
    boxShadow: '0px 2px 8px rgba(42, 42, 42, 0.25)',
  },
  glyph: { color: '$accentColor' },
  badge: {
    position: 'absolute',
    top: -8,
    alignSelf: 'center',
    minWidth: 20,
    height: 20,
    paddingHorizontal: 5,
    borderRadius: 10,
    justifyContent: 'center',
    backgroundColor: '$accentColor',
  },
  count: { fontFamily: '$mediumFont', fontSize: 12, textAlign: 'center', color: 'white' },
});
