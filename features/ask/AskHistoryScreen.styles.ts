import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const askHistoryStyles = new LumacrestStyle({
  list: { backgroundColor: '$chatBackground' },
  intro: { gap: 8, padding: 16 },
  bubble: { ...texts.body, padding: 12, borderRadius: '$smallCorner', overflow: 'hidden', backgroundColor: '$receivedMessageBackground' },
  row: { gap: 4, paddingVertical: 14, paddingHorizontal: 16, borderBottomWidth: 1, borderBottomColor: '$hairlineColor', backgroundColor: 'white' },
  text: texts.name,
  /** It begins with a blank. */
  date: { ...texts.caption, marginLeft: -3 },
});
