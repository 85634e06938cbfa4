import { LumacrestStyle } from '../theme/LumacrestStyle';

const shade = 'rgba(0, 0, 0, 0.4)';

export const viewerStyles = new LumacrestStyle({
  screen: { flex: 1, overflow: 'hidden' },
  fill: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  padded: { position: 'absolute', top: 15, right: 15, bottom: 15, left: 15 },
  failure: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, alignItems: 'center', justifyContent: 'center', padding: 40 },
  failureText: { color: 'white', fontFamily: '$regularFont', fontSize: 16, lineHeight: 24, textAlign: 'center' },
  overlay: { position: 'absolute', top: 0, left: 0, right: 0 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 16 },
  space: { flex: 1 },
  button: { width: 40, height: 40, borderRadius: 10, alignItems: 'center', justifyContent: 'center', backgroundColor: shade },
  glyph: { color: 'white' },
  owner: { alignSelf: 'flex-end', marginTop: 24 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 44,
    paddingVertical: 4,
    paddingLeft: 6,
    paddingRight: 12,
    borderRadius: 10,
    backgroundColor: shade,
  },
  cardPicture: { width: 36, height: 36, borderRadius: 18, overflow: 'hidden' },
  cardTexts: { maxWidth: 220 },
  cardAction: { color: 'white', fontFamily: '$regularFont', fontSize: 13 },
  cardName: { color: 'white', fontFamily: '$boldFont', fontSize: 16 },
  send: {
    position: 'absolute',
    right: 20,
    width: 45,
    height: 45,
    borderRadius: 22.5,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
  },
  sendGlyph: { color: '$sentMessageBackground' },
});
