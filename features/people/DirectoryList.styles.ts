import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const directoryListStyles = new LumacrestStyle({
  panel: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: '$sheetCorner',
    borderTopRightRadius: '$sheetCorner',
    backgroundColor: 'rgba(255, 255, 255, 0.92)',
  },
  content: { paddingTop: 8 },
  row: { paddingRight: '$screenPadding', flexDirection: 'row', alignItems: 'center' },
  letter: { width: 44, ...texts.title, textAlign: 'center', color: '$accentColor' },
  person: { flex: 1 },
  picture: { width: 44, height: 44, borderRadius: 22, marginRight: 14 },
  name: texts.name,
  role: texts.note,
  shadowPicture: { width: 44, height: 44, borderRadius: 22, marginRight: 14, backgroundColor: '$placeholderMainColor' },
  shadowName: { height: 12, borderRadius: 6, marginBottom: 8, backgroundColor: '$placeholderMainColor' },
  shadowRole: { height: 10, borderRadius: 5, backgroundColor: '$groupsBackgroundColor' },
});
