import { LumacrestStyle } from '../theme/LumacrestStyle';

export const typingDotsStyles = new LumacrestStyle({
  dots: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 28,
    paddingHorizontal: 10,
    borderRadius: 14,
    backgroundColor: '$receivedMessageBackground',
  },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: '$sentMessageBackground' },
});
