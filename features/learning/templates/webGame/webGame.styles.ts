import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { TEXT_ON_IMAGE } from '@/common/components/theme/texts';

export const webGameStyles = new LumacrestStyle({
  cover: { flex: 1, justifyContent: 'flex-end', padding: 24, paddingBottom: 60 },
  title: { ...TEXT_ON_IMAGE, fontFamily: '$boldFont', fontSize: 32, lineHeight: 39 },
});
