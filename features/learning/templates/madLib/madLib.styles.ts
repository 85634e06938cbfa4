import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const madLibStyles = new LumacrestStyle({
  slide: { flexGrow: 1, justifyContent: 'space-between', gap: 24, paddingHorizontal: 20, paddingBottom: 40 },
  sentence: { fontFamily: '$regularFont', fontSize: 35, lineHeight: 46, letterSpacing: 2, color: '$textColor' },
  blank: { color: 'transparent', backgroundColor: 'rgb(235, 235, 235)', borderRadius: 6 },
  filled: { fontFamily: '$mediumFont', color: 'rgb(0, 160, 106)' },
});
