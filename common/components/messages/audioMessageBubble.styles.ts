import { LumacrestStyle } from '../theme/LumacrestStyle';

const row = { flexDirection: 'row', width: '100%', borderRadius: 10 } as const;
const bubble = {
  flex: 1,
  flexDirection: 'column',
  borderRadius: 5,
  alignItems: 'center',
  justifyContent: 'center',
  overflow: 'hidden',
} as const;
const iconBox = {
  width: 30,
  height: 30,
  borderRadius: 15,
  alignItems: 'center',
  justifyContent: 'center',
  overflow: 'hidden',
} as const;
const track = { height: 5, width: '100%', flexShrink: 1, borderRadius: 2.5 } as const;
const time = {
  fontFamily: '$regularFont',
  fontSize: 16,
  paddingLeft: 10,
  minWidth: 55,
  flexShrink: 0,
  textAlign: 'center',
} as const;
const priorityBox = { position: 'absolute', bottom: 0, padding: 5, flexDirection: 'row' } as const;

/** Styles of a voice message bubble. Entries ending in "Owner" are for the user's own messages, on the right. */
export const audioMessageBubbleStyles = new LumacrestStyle({
  messageBoxLeft: { ...row, justifyContent: 'flex-start' },
  messageBoxRight: { ...row, justifyContent: 'flex-end' },
  content: {
    width: '80%',
    minWidth: '80%',
    maxWidth: '80%',
    flexDirection: 'row',
    justifyContent: 'flex-start',
    alignItems: 'center',
  },
  audioContainer: { ...bubble, backgroundColor: '$receivedMessageBackground', borderTopLeftRadius: 0 },
  audioContainerOwner: { ...bubble, backgroundColor: '$sentMessageBackground', borderTopRightRadius: 0 },
  replyBox: { flexGrow: 1, width: '100%', padding: 5, paddingBottom: 0 },
  container: {
    flexGrow: 1,
    width: '100%',
    height: 50,
    flexDirection: 'row',
    justifyContent: 'flex-start',
    alignItems: 'center',
    padding: 10,
  },
  /** Marks a forwarded message. */
  transferedMessage: {
    width: 2,
    height: '120%',
    borderRadius: 1,
    marginRight: 5,
    backgroundColor: '$accentLightColor',
  },

  iconBox: { ...iconBox, backgroundColor: '$sentMessageBackground' },
  iconBoxOwner: { ...iconBox, backgroundColor: '#FFF' },
  iconStyle: { alignSelf: 'center', color: '#FFF' },
  iconStyleOwner: { alignSelf: 'center', color: '$sentMessageBackground' },
  hitSlop: { top: 10, bottom: 10, left: 10, right: 10 },

  progressBox: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingLeft: 10 },
  progressBarContainer: { ...track, backgroundColor: '$chatSecondaryColor' },
  progressBarContainerOwner: { ...track, backgroundColor: '#FFF' },
  progressBar: { height: 5, borderRadius: 2.5, backgroundColor: '$sentMessageBackground' },
  progressBarOwner: { height: 5, borderRadius: 2.5, backgroundColor: '$progressBarColor' },
  timerText: { ...time, color: '$textColor' },
  timerTextOwner: { ...time, color: '#FFF' },

  priorityBox: { ...priorityBox, right: 0, justifyContent: 'flex-end' },
  priorityBoxOwner: { ...priorityBox, left: 0, justifyContent: 'flex-start' },
  priority: { color: '$receivedMessageTextColor' },
  priorityOwner: { color: '$sentMessageTextColor' },
});
