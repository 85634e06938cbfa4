import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const lessonIntroStyles = new LumacrestStyle({
  shade: { flex: 1, justifyContent: 'flex-end', alignItems: 'flex-start', paddingHorizontal: 30, paddingBottom: 80 },
  title: { fontFamily: '$boldFont', fontSize: 32, lineHeight: 38, color: 'white' },
  summary: { marginTop: 5, minHeight: 50, fontFamily: '$regularFont', fontSize: 18, lineHeight: 25, color: 'white' },
  button: { marginTop: 30 },
});
