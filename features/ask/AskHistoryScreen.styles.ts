import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const askHistoryStyles = new LumacrestStyle({
  list: { backgroundColor: '$chatBackground' },
  intro: { gap: 8, padding: 16 },
  bubble: {
    ...texts.body,
    padding: 12,
    borderRadius: '$smallCorner',
    overflow: 'hidden',
    backgroundColor: '$receivedMessageBackground',
  },
  row: {
    gap: 4,
    paddingVertical: 14,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: '$hairlineColor',
    backgroundColor: 'white',
  },
  text: texts.name,
  date: texts.caption,
  more: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 180,
    minHeight: 44,
    marginTop: 20,
    marginBottom: 48,
    paddingHorizontal: 20,
    borderRadius: 22,
    borderWidth: 1,
    borderColor: '$accentColor',
  },
  moreText: { ...texts.name, color: '$accentColor' },
});
