import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { ROW_HEIGHT, TITLE_HEIGHT } from './monthLayout';

/** A translucent colour, because browsers are slow with `opacity` on many views. */
const FADED_ACCENT = '$accentColor 35%';

export const monthGridStyles = new LumacrestStyle({
  list: { flex: 1, backgroundColor: 'white' },
  title: { position: 'absolute', height: TITLE_HEIGHT, justifyContent: 'flex-end', paddingBottom: 8, paddingLeft: 24 },
  titleText: { fontFamily: '$boldFont', fontSize: '2.2rem', color: '$textColor' },

  week: { position: 'absolute', right: 10, left: 10, flexDirection: 'row', height: ROW_HEIGHT },
  weekToSunday: { justifyContent: 'flex-end' },
  day: { width: `${100 / 7}%`, alignItems: 'center', paddingTop: 5 },
  dayPressed: { opacity: 0.5 },
  bubble: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  bubbleToday: { backgroundColor: FADED_ACCENT },
  bubbleSelected: { backgroundColor: '$accentColor' },
  number: { fontFamily: '$regularFont', fontSize: '1.7rem', color: 'black' },
  numberSelected: { fontFamily: '$mediumFont', color: 'white' },
  mark: { width: 5, height: 5, marginTop: 3, borderRadius: 2.5 },
  solid: { backgroundColor: '$accentColor' },
  faded: { backgroundColor: FADED_ACCENT },

  weekdays: {
    flexDirection: 'row',
    paddingVertical: 10,
    marginHorizontal: 10,
    borderBottomWidth: 1,
    borderBottomColor: '$templateBorderColor',
  },
  weekday: {
    width: `${100 / 7}%`,
    textAlign: 'center',
    fontFamily: '$mediumFont',
    fontSize: '1.3rem',
    color: 'rgb(110, 110, 110)',
  },
});
