import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const askHeaderStyles = new LumacrestStyle({
  header: { backgroundColor: 'white', boxShadow: '0px 1px 4px rgba(42, 42, 42, 0.12)', zIndex: 1 },
  row: { height: 56, flexDirection: 'row', alignItems: 'center', gap: 10, paddingRight: 8 },
  back: { marginLeft: 16, marginRight: 4 },
  picture: { width: 40, height: 40 },
  title: { flex: 1, fontFamily: '$boldFont', fontSize: 18, color: '$iconColor' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  glyph: { color: '$iconColor' },
});
