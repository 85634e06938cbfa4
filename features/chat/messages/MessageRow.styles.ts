import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';

/** Size of the author's avatar, and of the indent of their follow-up messages. */
export const AVATAR_SIZE = 32;

export const messageRowStyles = new LumacrestStyle({
  day: {
    alignSelf: 'center',
    marginTop: 12,
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: 12,
    backgroundColor: '$receivedMessageBackground',
  },
  dayBeforeLine: { marginBottom: 10 },
  firstDay: { marginTop: 20 },
  dayText: { fontFamily: '$mediumFont', fontSize: 12, color: MUTED_TEXT_COLOR },

  message: { marginTop: '1rem', paddingHorizontal: 12, paddingVertical: 2 },
  close: { marginTop: 0 },
  closeWithHead: { marginTop: '0.6rem' },
  selected: { backgroundColor: 'rgba(217, 78, 99, 0.16)' },
  line: { flexDirection: 'row' },
  portrait: { width: AVATAR_SIZE, marginRight: 8 },
  picture: {
    width: AVATAR_SIZE,
    height: AVATAR_SIZE,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: '$placeholderMainColor',
  },
  column: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'baseline', marginBottom: 4 },
  ownHead: { justifyContent: 'flex-end' },
  name: { flexShrink: 1, fontFamily: '$mediumFont', fontSize: 14, color: '$textColor' },
  time: { marginLeft: 6 },

  modified: { marginTop: 2, fontFamily: '$regularFont', fontSize: 12, color: MUTED_TEXT_COLOR },
  own: { alignSelf: 'flex-end' },
  resend: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end', gap: 6, marginTop: 4, marginBottom: 8 },
  resendText: { fontFamily: '$regularFont', fontSize: 13, color: '$errorColor' },
  resendIcon: { color: '$errorColor' },

  overlay: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  circle: {
    position: 'absolute',
    top: '50%',
    right: 8,
    marginTop: '-1rem',
    width: '2rem',
    height: '2rem',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '$thirdColor',
    borderRadius: '1rem',
    backgroundColor: 'white',
  },
  ownCircle: { right: undefined, left: 8 },
  chosen: { borderColor: '$sentMessageBackground', backgroundColor: '$sentMessageBackground' },
  tick: { color: 'white' },
});
