import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const conversationListStyles = new LumacrestStyle({
  // Lets the last row and the archive button scroll clear of the floating button.
  footer: { paddingBottom: 96, alignItems: 'center' },
});
