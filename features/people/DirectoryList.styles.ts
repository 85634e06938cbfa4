import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { QUIET } from '@/common/components/theme/quiet';

/** Every row is equally high, so that the list knows its length without drawing it. */
export const ROW_HEIGHT = 68;

export const directoryListStyles = new LumacrestStyle({
  panel: { flex: 1, overflow: 'hidden', borderTopLeftRadius: 20, borderTopRightRadius: 20, backgroundColor: 'rgba(255, 255, 255, 0.92)' },
  content: { paddingTop: 8, paddingBottom: 40 },
  row: { height: ROW_HEIGHT, paddingRight: '$screenPadding', flexDirection: 'row', alignItems: 'center' },
  letter: { width: 44, textAlign: 'center', fontFamily: '$mediumFont', fontSize: 18, color: '$accentColor' },
  person: { flex: 1 },
  picture: { width: 44, height: 44, borderRadius: 22, marginRight: 14 },
  name: { fontFamily: '$mediumFont', fontSize: 16, color: '$textColor' },
  role: { marginTop: 2, fontFamily: '$regularFont', fontSize: 14, color: QUIET },
  shadowPicture: { width: 44, height: 44, borderRadius: 22, marginRight: 14, backgroundColor: '$placeholderMainColor' },
  shadowName: { height: 12, borderRadius: 6, marginBottom: 8, backgroundColor: '$placeholderMainColor' },
  shadowRole: { height: 10, borderRadius: 5, backgroundColor: '$groupsBackgroundColor' },
  footer: { height: ROW_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  notice: { alignItems: 'center', paddingTop: 80, paddingHorizontal: 40 },
  noticeGlyph: { marginBottom: 20, color: '$thirdColor' },
  noticeTitle: { marginBottom: 8, textAlign: 'center', fontFamily: '$mediumFont', fontSize: 18, color: '$textColor' },
  noticeText: { marginBottom: 20, textAlign: 'center', fontFamily: '$regularFont', fontSize: 15, lineHeight: 22, color: QUIET },
});
