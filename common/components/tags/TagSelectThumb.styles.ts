import { LumacrestStyle } from '../theme/LumacrestStyle';
import { TEXT_ON_IMAGE } from '../theme/texts';

export const tagSelectThumbStyles = new LumacrestStyle({
  tile: { marginBottom: 15, borderRadius: 10, overflow: 'hidden', backgroundColor: '$thirdColor' },
  tilePressed: { backgroundColor: '$highlightActiveColor' },
  picturePressed: { opacity: '$highlightOpacity' },
  gradient: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 15 },
  title: {
    paddingHorizontal: 5,
    paddingBottom: 15,
    ...TEXT_ON_IMAGE,
    fontFamily: '$boldFont',
    fontSize: '2.3rem',
    textAlign: 'center',
  },
  pill: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderRadius: 50, borderColor: 'white' },
  pillSelected: { backgroundColor: '$accentColor', borderColor: '$accentColor' },
  pillText: { color: 'white', fontFamily: '$regularFont', fontSize: 16 },
});
