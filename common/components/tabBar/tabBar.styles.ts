import { device } from '@/platform/system/device';
import { LumacrestStyle } from '../theme/LumacrestStyle';

export const tabBarStyles = new LumacrestStyle({
  bar: { backgroundColor: 'white', boxShadow: '0px -2px 8px rgba(42, 42, 42, 0.08)' },
  entries: { height: 60, flexDirection: 'row' },
  entry: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 4 },
  icon: { color: '$iconColor' },
  label: { fontFamily: '$regularFont', fontSize: 12, color: '$iconColor' },
  selected: { color: '$accentColor' },
  badge: { position: 'absolute', top: 3, left: '50%', marginLeft: 4 },
  bubble: {
    height: 22,
    minWidth: 22,
    paddingHorizontal: 4,
    borderRadius: 11,
    borderWidth: 1,
    borderColor: 'white',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '$accentColor',
  },
  count: {
    fontFamily: '$regularFont',
    fontSize: device.platform === 'android' ? 11 : 13,
    lineHeight: 14,
    includeFontPadding: false,
    color: 'white',
  },
});
