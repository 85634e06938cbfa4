import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const profileTagsStyles = new LumacrestStyle({
  page: { backgroundColor: '$pageBackground' },
  list: { padding: '$screenPadding' },
  question: { marginBottom: 20, fontFamily: '$boldFont', fontSize: 20, lineHeight: 27, color: '$textColor' },
});
