import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const detailStyles = new LumacrestStyle({
  content: { paddingHorizontal: 20, paddingTop: 20 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  author: { flex: 1 },
  weekday: texts.note,
  picture: { width: 44, height: 44, borderRadius: 22 },
  name: { color: '$textColor' },
  preview: { marginTop: 16, alignItems: 'flex-start' },
  section: { marginTop: 28, gap: 12 },
  heading: texts.title,
  line: { flexDirection: 'row', gap: 16 },
  label: { width: 80, ...texts.note },
  value: { flex: 1, ...texts.note, color: '$textColor' },
  person: { minHeight: 40 },
  facts: { padding: 16, gap: 12 },
  frame: { height: '15rem', marginBottom: 8, borderRadius: 10, boxShadow: '0px 1px 6px rgba(42, 42, 42, 0.2)' },
  framed: { flex: 1, borderRadius: 10 },
});
