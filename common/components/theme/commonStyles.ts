import { LumacrestStyle } from './LumacrestStyle';

/** Styles shared by many screens: containers, cards, shadows and hit slop. */
export const commonStyles = new LumacrestStyle({
  screenContainer: { paddingTop: '2rem' },
  flex1: { flex: 1 },
  fullPercent: { width: '100%', height: '100%' },
  shadow: { backgroundColor: 'white', borderBottomWidth: 0, boxShadow: '0px 0px 10px rgba(42, 42, 42, 0.2)' },
  fullWidth: { width: '100%' },
  flowCardProperties: {
    flex: 1,
    alignSelf: 'center',
    marginVertical: 15,
    width: '38rem',
    backgroundColor: 'white',
    boxShadow: '0px 6px 7.49px rgba(0, 0, 0, 0.2)',
  },
  fakeInsta: { fontFamily: '$boldFont' },
  fakeInsta2: { color: 'rgb(173, 171, 171)' },
  hitSlop: { top: 5, bottom: 5, left: 5, right: 5 },
});
