import { LumacrestStyle } from '../theme/LumacrestStyle';

export const feedBarStyles = new LumacrestStyle({
  bar: {
    minHeight: 35,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 10,
    paddingRight: 20,
    borderBottomWidth: 0.5,
    borderColor: '#d6d7da',
  },
  /** With large fonts the bar's buttons and texts wrap to a new line, so that no word is broken. */
  pendingBar: { flexWrap: 'wrap', alignContent: 'center' },
  buttons: { flexDirection: 'row', alignItems: 'center' },
  pending: {
    flexShrink: 1,
    paddingHorizontal: '0.5rem',
    paddingVertical: '0.3rem',
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: 'rgb(250, 250, 250)',
    fontFamily: '$regularFont',
    color: 'rgb(125, 125, 125)',
  },
  date: { flexShrink: 1, textAlign: 'right', fontFamily: '$regularFont', fontSize: 14, color: 'rgb(85, 85, 85)' },
});
