import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { DRAG_HANDLE } from '@/common/components/theme/indicators';
import { texts } from '@/common/components/theme/texts';

export const calendarSheetStyles = new LumacrestStyle({
  sheet: {
    borderTopLeftRadius: '$sheetCorner',
    borderTopRightRadius: '$sheetCorner',
    boxShadow: '0px -2px 16px rgba(42, 42, 42, 0.16)',
  },
  background: { backgroundColor: 'white', borderTopLeftRadius: '$sheetCorner', borderTopRightRadius: '$sheetCorner' },
  handle: { height: 28, alignItems: 'center', justifyContent: 'center' },
  bar: DRAG_HANDLE,
  content: { overflow: 'hidden' },
  title: { ...texts.headline, paddingHorizontal: '$screenPadding', paddingBottom: 12 },
  list: { flex: 1 },
  // The bottom padding leaves room for the floating add button.
  cards: { gap: 12, paddingHorizontal: '$screenPadding', paddingBottom: 96 },
  entry: { gap: 8 },
  date: { ...texts.name, marginTop: 8 },
});
