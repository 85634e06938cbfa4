import { LumacrestStyle } from '../theme/LumacrestStyle';

const circle = {
  width: 28,
  height: 28,
  borderRadius: 14,
  alignItems: 'center',
  justifyContent: 'center',
  overflow: 'hidden',
} as const;

export const iconButtonStyles = new LumacrestStyle({
  filledBackground: { ...circle, backgroundColor: 'rgba(55,55,55,0.8)' },
  filledIcon: { color: 'white', fontSize: 13 },
  filledInvertedBackground: { ...circle, backgroundColor: 'white' },
  filledInvertedIcon: { color: 'rgba(55,55,55,0.8)', fontSize: 13 },
});
