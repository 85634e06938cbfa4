import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const gameBubbleStyles = new LumacrestStyle({
  bubble: {
    alignSelf: 'flex-start',
    width: '90%',
    overflow: 'hidden',
    borderRadius: '$cardCorner',
    borderTopLeftRadius: 0,
    backgroundColor: '$receivedMessageBackground',
  },
  own: {
    alignSelf: 'flex-end',
    borderTopLeftRadius: '$cardCorner',
    borderTopRightRadius: 0,
    backgroundColor: '$sentMessageBackground',
  },
  waiting: { height: 200, alignItems: 'center', justifyContent: 'center' },
  picture: { width: '100%', height: '17rem' },
  badge: {
    alignSelf: 'center',
    width: 40,
    height: 40,
    marginTop: 16,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '$sentMessageBackground',
  },
  onPicture: { position: 'absolute', top: 12, left: 12, marginTop: 0 },
  glyph: { color: 'white' },
  texts: { alignItems: 'center', gap: 14, padding: 16 },
  title: { ...texts.title, textAlign: 'center', color: '$receivedMessageTextColor' },
  ownText: { color: '$sentMessageTextColor' },
  ownButton: { color: '$sentMessageBackground', backgroundColor: 'white', borderColor: 'white' },

  line: { ...texts.note, alignSelf: 'center', textAlign: 'center', paddingVertical: 4 },
  side: { ...texts.note, marginBottom: 4 },
  ownSide: { textAlign: 'right' },

  players: { flexDirection: 'row', gap: 10 },
  face: { width: 36, height: 36, borderRadius: 18, borderWidth: 2, borderColor: 'white' },
  tick: {
    position: 'absolute',
    right: -4,
    bottom: -4,
    width: 18,
    height: 18,
    borderRadius: 9,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
  },
  tickGlyph: { color: '$accentColor' },
});
