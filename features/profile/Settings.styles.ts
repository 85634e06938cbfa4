import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { QUIET } from '@/common/components/theme/quiet';

export const settingsStyles = new LumacrestStyle({
  page: { backgroundColor: '$pageBackground' },
  list: { padding: '$screenPadding', gap: 10 },
  row: {
    minHeight: 54,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: '$templateBorderColor',
    backgroundColor: 'white',
  },
  glyphPlace: { width: 24, alignItems: 'center' },
  glyph: { color: '$accentColor' },
  title: { fontFamily: '$regularFont', fontSize: 16, lineHeight: 22, color: '$textColor' },
  rowTitle: { flex: 1 },
  chevron: { color: QUIET },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    paddingTop: 12,
    paddingHorizontal: '$screenPadding',
    borderTopWidth: 1,
    borderTopColor: 'rgba(42, 42, 42, 0.1)',
  },
  signOut: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 30 },
  version: { fontFamily: '$regularFont', fontSize: 12, color: QUIET },
  form: { paddingHorizontal: '$screenPadding', paddingTop: 24, gap: 10 },
});
