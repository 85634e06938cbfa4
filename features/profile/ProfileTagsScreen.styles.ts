import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const profileTagsStyles = new LumacrestStyle({
  page: { backgroundColor: '$pageBackground' },
  list: { padding: '$screenPadding' },
  fault: { marginBottom: 16 },
  question: { ...texts.title, marginBottom: 20 },
});
