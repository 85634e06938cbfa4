import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const roomHeaderStyles = new LumacrestStyle({
  header: { backgroundColor: 'white', boxShadow: '0px 1px 4px rgba(42, 42, 42, 0.12)', zIndex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', paddingRight: 8 },
  back: { marginLeft: 16, marginRight: 14 },
  heading: { flex: 1 },
  // The avatar is on the left, but comes last in the code: screen readers then announce the name first.
  face: { flexDirection: 'row-reverse', alignItems: 'center', gap: 10 },
  picture: { width: 40, height: 40 },
  title: { flex: 1, fontFamily: '$boldFont', fontSize: 18, color: '$iconColor' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  glyph: { color: '$iconColor' },
  search: { paddingLeft: 16 },
  cancel: { height: 44, justifyContent: 'center', paddingHorizontal: 12 },
  cancelText: { fontFamily: '$regularFont', fontSize: 16, color: '$sentMessageBackground' },
});
