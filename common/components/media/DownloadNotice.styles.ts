import { LumacrestStyle } from '../theme/LumacrestStyle';

export const downloadNoticeStyles = new LumacrestStyle({
  place: { position: 'absolute', top: 0, left: 0, right: 0 },
  // In the browser, the exit animation moves the notice to its nearest positioned ancestor. That must not be the live
  // region, which would announce the text again.
  announced: { position: 'static' },
  notice: {
    paddingBottom: 10,
    paddingHorizontal: 20,
    // Dark enough for white text.
    backgroundColor: '#1B7F37',
  },
  failed: { backgroundColor: '$errorColor' },
  text: { color: 'white', fontFamily: '$mediumFont', fontSize: 14, textAlign: 'center' },
});
