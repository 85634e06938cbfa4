import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const lessonCoverStyles = new LumacrestStyle({
  cover: { flex: 1, backgroundColor: 'black' },
  picture: { flex: 1, justifyContent: 'flex-end' },
  title: { fontFamily: '$boldFont', fontSize: 34, lineHeight: 40, color: 'white' },
  summary: { fontFamily: '$regularFont', fontSize: 18, lineHeight: 26, color: 'white' },
  start: { marginTop: 8 },
});
