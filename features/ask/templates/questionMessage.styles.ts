import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const questionMessageStyles = new LumacrestStyle({
  column: { alignItems: 'flex-start', gap: 6 },
  ownColumn: { alignItems: 'flex-end' },
  side: texts.note,
  sent: {
    maxWidth: '80%',
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 8,
    borderTopRightRadius: 0,
    overflow: 'hidden',
    fontFamily: '$regularFont',
    fontSize: '$chatMessageFontSize',
    lineHeight: 22,
    color: '$sentMessageTextColor',
    backgroundColor: '$sentMessageBackground',
  },
  card: {
    width: '90%',
    borderRadius: '$cardCorner',
    borderTopLeftRadius: 0,
    overflow: 'hidden',
    backgroundColor: '$receivedMessageBackground',
  },
  ownCard: { borderTopLeftRadius: '$cardCorner', borderTopRightRadius: 0 },
  texts: { alignItems: 'flex-start', gap: 12, padding: 16, paddingTop: 12 },
  title: texts.title,
  answer: { ...texts.body, lineHeight: 22 },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  more: { width: 44, height: 32, alignItems: 'center', justifyContent: 'center' },
  moreGlyph: { color: '$iconColor' },
});
