import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const roomStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: '$chatBackground' },
  message: {
    alignSelf: 'flex-start',
    maxWidth: '80%',
    margin: 4,
    marginHorizontal: 16,
    padding: 12,
    borderRadius: 16,
    fontFamily: '$regularFont',
    fontSize: '$chatMessageFontSize',
    color: '$receivedMessageTextColor',
    backgroundColor: '$receivedMessageBackground',
  },
  ownMessage: { alignSelf: 'flex-end', color: '$sentMessageTextColor', backgroundColor: '$sentMessageBackground' },
  composer: { flexDirection: 'row', alignItems: 'center', padding: 12, gap: 12 },
  field: { flex: 1, height: 44, padding: 10, fontFamily: '$regularFont', fontSize: 16 },
});
