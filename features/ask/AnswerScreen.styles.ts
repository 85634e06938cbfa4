import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const answerStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: 'white' },
  scroll: { flex: 1 },
  content: { flexGrow: 1, gap: 14, padding: 20 },
  title: texts.headline,
  // The answer's text input fills the free space, so that a tap anywhere focuses it.
  field: {
    ...texts.body,
    flexGrow: 1,
    minHeight: 120,
    padding: 0,
    textAlignVertical: 'top',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  reason: { flexGrow: 0, padding: 12, borderWidth: 1, borderColor: '$hairlineColor' },

  permissions: { flexGrow: 1, gap: 24, padding: 20 },
  modes: { flexDirection: 'row', padding: 4, borderRadius: 24, backgroundColor: '$searchBarBackgroundColor' },
  mode: { flex: 1, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20 },
  chosenMode: { backgroundColor: 'white', boxShadow: '$softShadow' },
  modeText: texts.name,
  chosenText: { color: '$accentColor' },
  notice: { ...texts.body, textAlign: 'center', paddingVertical: 40 },
  group: { gap: 4 },
  item: { minHeight: 44 },
  groupTitle: texts.title,
});
