import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const popUpStyles = new LumacrestStyle({
  place: { position: 'absolute', left: 15, right: 15 },
  card: { borderRadius: 10, backgroundColor: 'white', boxShadow: '$floatingShadow' },
  body: {
    minHeight: 56,
    paddingHorizontal: 15,
    paddingVertical: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
  },
  text: { ...texts.note, flex: 1, textAlign: 'center', color: '$textColor' },
  badge: {
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '$sentMessageBackground',
  },
  badgeIcon: { color: 'white' },
});
