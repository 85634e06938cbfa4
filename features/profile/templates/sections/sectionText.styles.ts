import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { QUIET } from '@/common/components/theme/quiet';

export const sectionTextStyles = new LumacrestStyle({
  heading: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 16, marginBottom: 8 },
  title: { flexShrink: 1, fontFamily: '$boldFont', fontSize: 16, lineHeight: 22, color: '$textColor' },
  link: { fontFamily: '$mediumFont', fontSize: 15, color: '$accentColor' },
  text: { fontFamily: '$regularFont', fontSize: 16, lineHeight: 24, color: '$textColor' },
  quiet: { color: QUIET },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tag: { paddingVertical: 5, paddingHorizontal: 10, borderRadius: 5, backgroundColor: 'rgb(245, 245, 245)' },
  tagText: { fontFamily: '$regularFont', fontSize: 14, lineHeight: 18, color: '$textColor' },
  editorEnd: { flexDirection: 'row', alignItems: 'center', gap: 16, marginTop: 12 },
  count: { flex: 1, fontFamily: '$regularFont', fontSize: 13, color: QUIET },
  nearlyFull: { color: 'rgb(168, 84, 12)' },
  full: { color: '$errorColor' },
  cancel: { fontFamily: '$regularFont', fontSize: 15, color: QUIET },
  menu: { minHeight: 32, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-evenly', gap: 16 },
  option: { fontFamily: '$boldFont', fontSize: 15, color: QUIET },
  currentOption: { color: '$accentColor' },
});
