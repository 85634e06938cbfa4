import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { ON_PICTURE, texts } from '@/common/components/theme/texts';

export const flashCardStyles = new LumacrestStyle({
  page: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgb(244, 244, 244)' },
  carousel: { height: '62rem', flexShrink: 1 },
  dots: { flexDirection: 'row', gap: 8, marginTop: 6, marginBottom: 8 },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: 'rgba(55, 55, 55, 0.25)' },
  dotInView: { backgroundColor: '$accentColor' },

  place: { flex: 1, alignItems: 'center' },
  card: { flex: 1, width: '31.7rem', marginVertical: 10 },
  face: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    borderRadius: 10,
    backgroundColor: 'white',
    backfaceVisibility: 'hidden',
    boxShadow: '0px 4px 12px rgba(0, 0, 0, 0.18)',
  },
  caption: { paddingVertical: 12 },
  captionText: { fontFamily: '$regularFont', fontSize: 16, color: 'rgb(110, 110, 110)' },

  whole: { flex: 1 },
  rounded: { borderRadius: 10 },
  foot: { position: 'absolute', right: 0, bottom: 0, left: 0, height: '50%', justifyContent: 'flex-end', padding: '3rem', gap: 8, borderRadius: 10 },
  bigTitle: { ...ON_PICTURE, fontFamily: '$boldFont', fontSize: '2.5rem' },
  bigText: { ...ON_PICTURE, fontFamily: '$regularFont', fontSize: '$descriptionSize' },

  texts: { flex: 1, padding: 20, gap: 10 },
  title: { fontFamily: '$boldFont', fontSize: 25, lineHeight: 31, color: '$textColor' },
  text: { ...texts.body, fontSize: 17 },
  listHead: { flex: 1, gap: 8 },
  list: { flex: 2, gap: 14 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  rowPicture: { width: '13rem', height: '8.3rem', borderRadius: 8 },
  rowText: { flex: 1, fontFamily: '$regularFont', fontSize: 14, lineHeight: 19, color: '$textColor' },
  topPicture: { width: '100%', height: '50%', borderTopLeftRadius: 10, borderTopRightRadius: 10 },

  spot: { position: 'absolute', width: 25, height: 25, marginLeft: -12.5, marginTop: -12.5, alignItems: 'center', justifyContent: 'center' },
  spotGlyph: { color: 'white', textShadowColor: 'rgba(0, 0, 0, 0.6)', textShadowRadius: 4 },
  explanation: {
    position: 'absolute',
    maxWidth: 220,
    alignItems: 'center',
    gap: 10,
    padding: 14,
    borderRadius: 10,
    backgroundColor: 'white',
    boxShadow: '0px 4px 14px rgba(0, 0, 0, 0.25)',
  },
  explanationPicture: { width: '10rem', height: '10rem', borderRadius: 8 },
  explanationText: { fontFamily: '$regularFont', fontSize: 15, lineHeight: 21, textAlign: 'center', color: '$textColor' },
});
