/*
 * Styles a full-screen list of options on a dark, translucent backdrop, with a round close button
 * below. The foot is positioned absolutely over the list, so the `end` spacer is what lets the
 * last options scroll up from under it.
 */
import { LumacrestStyle } from '../theme/LumacrestStyle';

export const filterDropdownStyles = new LumacrestStyle({
  container: { flex: 1, paddingTop: 80, backgroundColor: 'rgba(0, 0, 0, 0.85)' },
  list: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  item: { minHeight: 56, paddingVertical: 14, paddingHorizontal: 24, justifyContent: 'center' },
  text: { fontFamily: '$regularFont', fontSize: 20, textAlign: 'center', color: 'white', opacity: 0.5 },
  selected: { fontFamily: '$mediumFont', opacity: 1 },
  end: { height: '20rem' },
  foot: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 200,
    alignItems: 'center',
    justifyContent: 'center',
  },
  close: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
  },
});
