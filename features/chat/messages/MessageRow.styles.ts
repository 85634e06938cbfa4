import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const PICTURE = 32;

export const messageRowStyles = new LumacrestStyle({
  row: { paddingHorizontal: 12, paddingTop: '1.4rem' },
  close: { paddingTop: '0.3rem' },
  selected: { backgroundColor: 'rgba(217, 78, 99, 0.16)' },
  line: { flexDirection: 'row' },
  picture: { width: PICTURE, height: PICTURE, marginRight: 8, borderRadius: 10, overflow: 'hidden' },
  column: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'baseline', marginBottom: 4 },
  ownHead: { justifyContent: 'flex-end' },
  name: { flexShrink: 1, fontFamily: '$mediumFont', fontSize: 14, color: '$textColor' },
  time: { color: '$secondaryColor' },
  bubble: {
    alignSelf: 'flex-start',
    maxWidth: '80%',
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 10,
    borderTopLeftRadius: 0,
    backgroundColor: '$receivedMessageBackground',
  },
  ownBubble: { alignSelf: 'flex-end', borderTopLeftRadius: 10, borderTopRightRadius: 0, backgroundColor: '$sentMessageBackground' },
  text: { fontFamily: '$regularFont', fontSize: '$chatMessageFontSize', color: '$receivedMessageTextColor' },
  ownText: { color: '$sentMessageTextColor' },
});
