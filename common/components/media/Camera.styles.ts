import { LumacrestStyle } from '../LumacrestStyle';

const fill = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } as const;
const centre = { alignItems: 'center', justifyContent: 'center' } as const;

export const cameraStyles = new LumacrestStyle({
  fill,
  screen: { flex: 1, overflow: 'hidden', backgroundColor: 'black' },
  blink: { ...fill, backgroundColor: 'black' },
  failure: { ...fill, ...centre, padding: 40 },
  failureText: { color: 'white', fontFamily: '$regularFont', fontSize: 16, lineHeight: 24, textAlign: 'center' },
  ring: {
    position: 'absolute',
    width: 64,
    height: 64,
    marginLeft: -32,
    marginTop: -32,
    borderRadius: 32,
    borderWidth: 1.5,
    borderColor: 'white',
    backgroundColor: 'rgba(255, 255, 255, 0.15)',
  },
  top: { position: 'absolute', top: 0, left: 0, right: 0, flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 14 },
  bottom: { position: 'absolute', bottom: 0, left: 0, right: 0, gap: 20, paddingTop: 12, backgroundColor: 'rgba(0, 0, 0, 0.25)' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
  button: { width: 56, height: 56, ...centre },
  framed: { width: 44, height: 44, borderRadius: 12, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  glyph: { color: 'white' },
  shutter: { width: 72, height: 72, padding: 4, borderRadius: 36, borderWidth: 4, borderColor: 'white' },
  disc: { flex: 1, borderRadius: 28, backgroundColor: 'white' },
  waiting: { opacity: 0.4 },
  strip: { flexGrow: 0 },
  stripContent: { gap: 8, paddingHorizontal: 14 },
  collected: { flexDirection: 'row', alignItems: 'center' },
  done: {
    flexDirection: 'row',
    gap: 8,
    height: 48,
    minWidth: 72,
    marginHorizontal: 14,
    paddingHorizontal: 16,
    borderRadius: 24,
    ...centre,
    backgroundColor: '$accentColor',
  },
  count: { color: 'white', fontFamily: '$boldFont', fontSize: 16 },
  choice: { position: 'absolute', bottom: 0, left: 0, right: 0, flexDirection: 'row', gap: 12, paddingHorizontal: 20, paddingTop: 20 },
  choiceButton: { flex: 1 },
});
