import { LumacrestStyle } from '../LumacrestStyle';
import { QUIET } from '../theme/quiet';

export const filterRowStyles = new LumacrestStyle({
  row: {
    minHeight: 56,
    paddingHorizontal: '$screenPadding',
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: 'rgba(42, 42, 42, 0.08)',
  },
  label: { flexShrink: 0, fontFamily: '$mediumFont', fontSize: 16, color: '$textColor' },
  choice: { flex: 1, marginLeft: 12, textAlign: 'right', fontFamily: '$regularFont', fontSize: 15, color: '$accentColor' },
  count: { marginLeft: 6, fontFamily: '$regularFont', fontSize: 15, color: '$accentColor' },
  chevron: { marginLeft: 8, color: '$thirdColor' },
  texts: { flex: 1, paddingVertical: 10 },
  description: { fontFamily: '$regularFont', fontSize: 13, color: QUIET },
  title: { fontFamily: '$mediumFont', fontSize: 16, color: '$textColor' },
  box: { width: 24, height: 24, marginLeft: 12, borderRadius: 5, borderWidth: 1, borderColor: '$thirdColor', alignItems: 'center', justifyContent: 'center' },
  checkedBox: { backgroundColor: '$accentColor', borderColor: '$accentColor' },
  check: { color: 'white' },
  nothing: { marginTop: 40, paddingHorizontal: '$screenPadding', textAlign: 'center', fontFamily: '$regularFont', fontSize: 16, color: QUIET },
});
