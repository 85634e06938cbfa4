import { LumacrestStyle } from '../theme/LumacrestStyle';

export const backButtonStyles = new LumacrestStyle({
  button: { marginHorizontal: 20, justifyContent: 'center' },
  icon: { color: '$iconColor' },
});
