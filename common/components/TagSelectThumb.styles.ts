import { LumacrestStyle } from './LumacrestStyle';

export const tagSelectThumbStyles = new LumacrestStyle({
  tile: { marginBottom: 15, borderRadius: 10, overflow: 'hidden', backgroundColor: '$thirdColor' },
  tilePressed: { backgroundColor: '$highlightActiveColor' },
  picturePressed: { opacity: '$highlightOpacity' },
  gradient: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 15 },
  title: {
    paddingHorizontal: 5,
    paddingBottom: 15,
    color: 'white',
    fontFamily: '$boldFont',
    fontSize: '2.3rem',
    textAlign: 'center',
    // Readable on light pictures too.
    textShadowColor: 'rgba(0, 0, 0, 0.5)',
    textShadowRadius: 6,
  },
  pill: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderRadius: 50, borderColor: 'white' },
  pillSelected: { backgroundColor: '$accentColor', borderColor: '$accentColor' },
  pillText: { color: 'white', fontFamily: '$regularFont', fontSize: 16 },
});
