import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { QUIET } from '@/common/components/theme/quiet';
import { FRAME } from './useMediaSide';

export const messageBubbleStyles = new LumacrestStyle({
  bubble: {
    alignSelf: 'flex-start',
    maxWidth: '90%',
    paddingVertical: 9,
    paddingHorizontal: 12,
    borderRadius: 10,
    borderTopLeftRadius: 0,
    backgroundColor: '$receivedMessageBackground',
  },
  own: { alignSelf: 'flex-end', maxWidth: '80%', borderTopLeftRadius: 10, borderTopRightRadius: 0, backgroundColor: '$sentMessageBackground' },
  file: { width: '80%' },
  aroundMedium: { paddingVertical: FRAME, paddingHorizontal: FRAME },
  alone: { paddingVertical: 0, paddingHorizontal: 0, overflow: 'hidden', backgroundColor: 'transparent' },
  caption: { alignSelf: 'flex-start', maxWidth: '90%', marginBottom: 4, fontFamily: '$regularFont', fontSize: 14, lineHeight: 20, color: QUIET },
  ownCaption: { alignSelf: 'flex-end', maxWidth: '80%', textAlign: 'right' },
  pressed: { opacity: 0.7 },
  copy: { alignSelf: 'stretch', maxWidth: '100%' },
  sending: { opacity: 0.75 },
  forwarded: { flexDirection: 'row', alignItems: 'center', gap: 5, marginBottom: 3, opacity: 0.75 },
  aboveMedium: { marginTop: 4, marginBottom: 6, marginLeft: 7 },
  /** Beside what somebody else has written first. */
  bar: { position: 'absolute', top: 2, bottom: 2, left: -7, width: 2, borderRadius: 1, backgroundColor: '$accentLightColor' },
  barOfMedium: { top: 10, bottom: 10, left: -2 },
  forwardedText: { fontFamily: '$regularFont', fontSize: 12, color: '$receivedMessageTextColor' },
  text: { fontFamily: '$regularFont', fontSize: '$chatMessageFontSize', lineHeight: 22, color: '$receivedMessageTextColor' },
  ownText: { color: '$sentMessageTextColor' },
  withheld: { opacity: 0.7 },
  icon: { color: '$receivedMessageTextColor' },
  ownIcon: { color: '$sentMessageTextColor' },
  hit: { color: 'white', backgroundColor: '$sentMessageBackground' },
  ownHit: { color: '$sentMessageBackground', backgroundColor: 'white' },
  link: { textDecorationLine: 'underline' },
  mention: { fontFamily: '$mediumFont', color: '$chatMentionNotOwner' },
  ownMention: { fontFamily: '$mediumFont', backgroundColor: '$chatMentionOwner' },
  delete: { color: '$errorColor' },
  preview: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
