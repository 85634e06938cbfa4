import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const calendarStyles = new LumacrestStyle({
  buttons: { flexDirection: 'row' },
  area: { flex: 1 },
  today: { position: 'absolute', bottom: '2.6rem', alignSelf: 'center', boxShadow: '$floatingShadow' },
  add: {
    position: 'absolute',
    right: '2.4rem',
    bottom: '2.4rem',
    width: '4.8rem',
    height: '4.8rem',
    borderRadius: '2.4rem',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '$accentColor',
    boxShadow: '$floatingShadow',
  },
  addGlyph: { color: 'white' },
});
