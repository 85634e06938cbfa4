import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';
import { texts } from '@/common/components/theme/texts';

const row = { flexDirection: 'row', alignItems: 'center', gap: 12 } as const;

export const settingsStyles = new LumacrestStyle({
  page: { backgroundColor: '$pageBackground' },
  list: { padding: '$screenPadding', gap: 10 },
  row: {
    ...row,
    minHeight: 54,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: '$templateBorderColor',
    backgroundColor: 'white',
  },
  glyphPlace: { width: 24, alignItems: 'center' },
  glyph: { color: '$accentColor' },
  title: texts.body,
  rowTitle: { flex: 1 },
  chevron: { color: MUTED_TEXT_COLOR },
  bar: {
    ...row,
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    paddingTop: 12,
    paddingHorizontal: '$screenPadding',
    borderTopWidth: 1,
    borderTopColor: 'rgba(42, 42, 42, 0.1)',
  },
  signOut: { ...row, minHeight: 30 },
  version: texts.caption,
  fault: { marginBottom: 10 },
  form: { paddingHorizontal: '$screenPadding', paddingTop: 24, gap: 10 },
});
