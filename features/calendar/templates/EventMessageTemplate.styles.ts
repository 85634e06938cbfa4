import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const eventMessageStyles = new LumacrestStyle({
  bubble: { alignSelf: 'flex-start', width: '90%' },
  own: { alignSelf: 'flex-end' },
  gone: { ...texts.note, padding: 16, borderRadius: '$cardCorner', backgroundColor: '$receivedMessageBackground' },
});
