import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { QUIET } from '@/common/components/theme/quiet';

export const fieldStyles = new LumacrestStyle({
  line: { alignSelf: 'flex-start', minHeight: 36, justifyContent: 'center' },
  text: { fontFamily: '$regularFont', fontSize: 16, lineHeight: 24, color: '$textColor' },
  link: { fontFamily: '$regularFont', fontSize: 16, lineHeight: 24, color: '$accentColor' },
  faded: { opacity: 0.3 },
  heading: { marginTop: 12, fontFamily: '$boldFont', fontSize: 18, lineHeight: 24, color: '$textColor' },
  levels: { gap: 0 },
  end: { alignItems: 'flex-end' },
  release: { gap: 16 },
  releaseHead: { alignItems: 'center', gap: 4 },
  releaseTitle: { fontFamily: '$boldFont', fontSize: 20, color: '$textColor' },
  quiet: { fontFamily: '$regularFont', fontSize: 14, color: QUIET },
  change: { flexDirection: 'row', gap: 14 },
  changeGlyph: { width: 22, color: '$accentColor' },
  changeTexts: { flex: 1, gap: 2 },
  changeTitle: { fontFamily: '$boldFont', fontSize: 16, lineHeight: 22, color: '$textColor' },
});
