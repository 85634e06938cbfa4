import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const messageWrittingStyles = new LumacrestStyle({
  line: { flexDirection: 'row', gap: 8, marginTop: '1rem', paddingHorizontal: 12 },
  picture: { width: 32, height: 32, borderRadius: 10, overflow: 'hidden', backgroundColor: '$placeholderMainColor' },
  name: { marginBottom: 4, fontFamily: '$mediumFont', fontSize: 14, color: '$textColor' },
});
