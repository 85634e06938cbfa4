import { LumacrestStyle } from '../theme/LumacrestStyle';
import { DRAG_HANDLE } from '../theme/indicators';
import { texts } from '../theme/texts';

export const TITLE_HEIGHT = 64;
export const ROW_HEIGHT = 52;

export const choiceSheetStyles = new LumacrestStyle({
  head: { minHeight: TITLE_HEIGHT, paddingTop: 12, paddingHorizontal: '$screenPadding' },
  bar: { ...DRAG_HANDLE, marginBottom: 12 },
  title: texts.title,
  rows: { flex: 1 },
  row: {
    minHeight: ROW_HEIGHT,
    paddingVertical: 12,
    paddingHorizontal: '$screenPadding',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
  },
  glyph: { color: '$iconColor' },
  label: { ...texts.body, flex: 1 },
  chosen: { fontFamily: '$mediumFont', color: '$accentColor' },
  tick: { color: '$accentColor' },
});
