import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const conversationListStyles = new LumacrestStyle({
  // The last row and the way to the archive can be scrolled clear of the round button.
  footer: { paddingBottom: 96, alignItems: 'center' },
});
