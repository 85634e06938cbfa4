import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const passwordStyles = new LumacrestStyle({
  success: { ...texts.name, marginBottom: 10, color: 'rgb(52, 121, 28)' },
  // Reserves space for the error message, so that the button does not move when one appears.
  message: { minHeight: 40 },
  layer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: '$screenPadding',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  notice: { maxWidth: '90%', padding: 24, borderRadius: 10, backgroundColor: 'white' },
  noticeText: { ...texts.title, color: '$accentColor', textAlign: 'center' },
});
