import { LumacrestStyle } from '../theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '../theme/mutedTextColor';
import { texts } from '../theme/texts';

export const filterRowStyles = new LumacrestStyle({
  row: {
    minHeight: 56,
    paddingHorizontal: '$screenPadding',
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: '$hairlineColor',
  },
  label: { ...texts.name, flexShrink: 0 },
  choice: { ...texts.note, flex: 1, marginLeft: 12, textAlign: 'right', color: '$accentColor' },
  count: { ...texts.note, marginLeft: 6, color: '$accentColor' },
  chevron: { marginLeft: 8, color: '$thirdColor' },
  picture: { width: 35, height: 35, borderRadius: 17.5, marginRight: 12 },
  texts: { flex: 1, paddingVertical: 10 },
  description: texts.note,
  title: texts.name,
  box: {
    width: 24,
    height: 24,
    marginLeft: 12,
    borderRadius: 5,
    borderWidth: 1,
    borderColor: '$thirdColor',
    alignItems: 'center',
    justifyContent: 'center',
  },
  round: { borderRadius: 12 },
  checkedBox: { backgroundColor: '$accentColor', borderColor: '$accentColor' },
  check: { color: 'white' },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: 'white' },
  nothing: {
    ...texts.body,
    marginTop: 40,
    paddingHorizontal: '$screenPadding',
    textAlign: 'center',
    color: MUTED_TEXT_COLOR,
  },
});
