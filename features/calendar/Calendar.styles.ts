import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const calendarStyles = new LumacrestStyle({
  buttons: { flexDirection: 'row' },
  area: { flex: 1 },
  today: { position: 'absolute', bottom: '2.6rem', alignSelf: 'center', boxShadow: '$floatingShadow' },
});
