import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';

export const commentsStyles = new LumacrestStyle({
  list: { flex: 1 },
  /**
   * Spacers at both ends of the comment list. With padding instead, the list stays hidden for seconds when it opens.
   */
  edge: { height: 10 },
  tile: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  reply: { paddingHorizontal: 16 },
  /** The failed GIF comments above the input. Their height is capped, so that a few comments stay visible. */
  unsentPictures: { maxHeight: 160, flexGrow: 0 },
  unsent: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingTop: 8, paddingHorizontal: 16 },
  sendAgain: { alignSelf: 'stretch', minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6 },
  failure: { fontFamily: '$regularFont', fontSize: 13, color: '$errorColor' },
  failureGlyph: { color: '$errorColor' },

  comment: { flexDirection: 'row', gap: 10, paddingHorizontal: 16, paddingVertical: 8 },
  faceLink: { alignSelf: 'flex-start' },
  face: { width: 30, height: 30, borderRadius: 15 },
  smallFace: { width: 20, height: 20, borderRadius: 10 },
  column: { flex: 1, alignItems: 'flex-start' },
  names: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 6, marginBottom: 4 },
  name: { flexShrink: 1, fontFamily: '$mediumFont', fontSize: 14, color: '$textColor' },
  /** Makes a long URL wrap instead of overflowing. */
  bubblePlace: { maxWidth: '100%' },
  bubble: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    overflow: 'hidden',
    borderRadius: 10,
    borderTopLeftRadius: 2,
    backgroundColor: '$receivedMessageBackground',
  },
  pending: { opacity: 0.7 },
  text: {
    paddingVertical: 9,
    paddingHorizontal: 12,
    fontFamily: '$regularFont',
    fontSize: 16,
    lineHeight: 22,
    color: '$receivedMessageTextColor',
  },
  picture: { borderRadius: 10, borderTopLeftRadius: 2 },
  /** Overlaps the bubble's lower edge. Not positioned absolutely, because a short comment would make it wrap. */
  badge: {
    alignSelf: 'flex-start',
    marginTop: -11,
    marginLeft: 10,
    minHeight: 25,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 8,
    borderRadius: 13,
    backgroundColor: 'white',
    boxShadow: '0px 1px 4px rgba(0, 0, 0, 0.2)',
  },
  count: { fontFamily: '$regularFont', fontSize: 12, color: '$textColor' },
  answers: { alignSelf: 'stretch', marginTop: 8, marginLeft: -16 },
  more: { marginLeft: 46, marginBottom: 6, fontFamily: '$mediumFont', fontSize: 13, color: MUTED_TEXT_COLOR },
});
