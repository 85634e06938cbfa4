import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { ON_PICTURE } from '@/common/components/theme/texts';

export const webGameStyles = new LumacrestStyle({
  cover: { flex: 1, justifyContent: 'flex-end', padding: 24, paddingBottom: 60 },
  title: { ...ON_PICTURE, fontFamily: '$boldFont', fontSize: 32, lineHeight: 39 },
});
