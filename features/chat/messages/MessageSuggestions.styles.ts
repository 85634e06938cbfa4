import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const messageSuggestionsStyles = new LumacrestStyle({
  bubble: {
    alignSelf: 'flex-start',
    width: '90%',
    padding: 12,
    gap: 10,
    borderRadius: 5,
    borderTopLeftRadius: 0,
    backgroundColor: '$receivedMessageBackground',
  },
  own: { borderTopLeftRadius: 5, borderTopRightRadius: 0 },
  title: {
    fontFamily: '$regularFont',
    fontSize: '$chatMessageFontSize',
    lineHeight: 22,
    color: '$receivedMessageTextColor',
  },
});
