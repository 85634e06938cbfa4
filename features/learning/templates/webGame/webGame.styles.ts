import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const webGameStyles = new LumacrestStyle({
  cover: { flex: 1, justifyContent: 'flex-end', padding: 24, paddingBottom: 60 },
  title: { fontFamily: '$boldFont', fontSize: 32, lineHeight: 39, color: 'white' },
});
