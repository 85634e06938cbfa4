import { LumacrestStyle } from '../theme/LumacrestStyle';

const fill = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } as const;

export const playerStyles = new LumacrestStyle({
  fill,
  box: { overflow: 'hidden', backgroundColor: 'black' },
  middle: { ...fill, alignItems: 'center', justifyContent: 'center' },
  disc: {
    width: 50,
    height: 50,
    borderRadius: 25,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  largeDisc: { width: 80, height: 80, borderRadius: 40 },
  play: { color: 'white' },
  controls: { ...fill, justifyContent: 'flex-end', paddingHorizontal: 10, paddingBottom: 15 },
  failure: {
    maxWidth: 260,
    paddingHorizontal: 16,
    color: 'white',
    fontFamily: '$regularFont',
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
  },
  again: { marginTop: 8, paddingHorizontal: 16, paddingVertical: 8 },
  againLabel: { color: 'white', fontFamily: '$boldFont', fontSize: 14, textDecorationLine: 'underline' },
  modal: { flex: 1, overflow: 'hidden', backgroundColor: 'black' },
});
