import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';
import { texts } from '@/common/components/theme/texts';

export const sectionTextStyles = new LumacrestStyle({
  heading: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 16, marginBottom: 6 },
  title: { ...texts.name, flexShrink: 1 },
  link: { ...texts.name, color: '$accentColor' },
  text: texts.body,
  quiet: { color: MUTED_TEXT_COLOR },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tag: { paddingVertical: 4, paddingHorizontal: 10, borderRadius: 5, backgroundColor: 'rgb(245, 245, 245)' },
  tagText: { ...texts.note, color: '$textColor' },
  editorEnd: { flexDirection: 'row', alignItems: 'center', gap: 16, marginTop: 12 },
  count: { ...texts.note, flex: 1 },
  nearlyFull: { color: 'rgb(168, 84, 12)' },
  full: { color: '$errorColor' },
  cancel: texts.note,
  menu: {
    minHeight: 32,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    gap: 16,
  },
  option: { ...texts.name, color: MUTED_TEXT_COLOR },
  currentOption: { color: '$accentColor' },
});
