import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const composerNoticeStyles = new LumacrestStyle({
  notice: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingTop: 8, paddingHorizontal: 20 },
  rule: { alignSelf: 'stretch', width: 3, borderRadius: 2, backgroundColor: '$sentMessageBackground' },
  text: { flex: 1 },
  title: { fontFamily: '$mediumFont', fontSize: 14, color: '$sentMessageBackground' },
  preview: { fontFamily: '$regularFont', fontSize: 14, color: '$secondaryColor' },
});
