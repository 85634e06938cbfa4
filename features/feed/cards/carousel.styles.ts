import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { TEXT_ON_IMAGE } from '@/common/components/theme/texts';

export const carouselStyles = new LumacrestStyle({
  bar: {
    position: 'absolute',
    top: 15,
    left: '5%',
    width: '90%',
    height: 35,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 18 },
  counter: {
    minWidth: 35,
    maxHeight: 35,
    borderRadius: 20,
    paddingVertical: 5,
    paddingHorizontal: 10,
    alignItems: 'center',
    backgroundColor: 'rgba(55, 55, 55, 0.3)',
  },
  counterText: { ...TEXT_ON_IMAGE, fontFamily: '$mediumFont', fontSize: 12 },

  stories: { height: '48rem' },
  frame: { flex: 1, borderRadius: 10, overflow: 'hidden' },
  squareFoot: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  slide: { flex: 1 },
  /** The background shows around an image that does not fill its slide. */
  framedSlide: { flex: 1, backgroundColor: 'rgb(246, 243, 241)' },
  slideFoot: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingTop: 60,
    paddingBottom: 20,
    paddingHorizontal: 20,
    gap: 6,
  },
  slideTitle: { ...TEXT_ON_IMAGE, fontFamily: '$boldFont', fontSize: 20, lineHeight: 26 },
  slideText: { ...TEXT_ON_IMAGE, fontFamily: '$regularFont', fontSize: 15, lineHeight: 21 },
  legend: { height: 100, padding: 16, justifyContent: 'center', backgroundColor: 'white' },
  legendText: { fontFamily: '$regularFont', fontSize: 14, lineHeight: 19, color: '$textColor' },

  gallery: { flex: 1, backgroundColor: 'black' },
  galleryActions: { position: 'absolute', left: 20, flexDirection: 'row', alignItems: 'center', gap: 10 },
  /** Matches the size of the like button next to it. */
  galleryAction: { minHeight: 25, justifyContent: 'center', paddingHorizontal: 10 },
  galleryClose: { position: 'absolute', right: 20 },
  galleryNotice: { position: 'absolute', left: 0, right: 0, height: 60, overflow: 'hidden' },
  white: { color: 'white' },

  postHead: { height: 60, flexDirection: 'row', alignItems: 'center', gap: 15, paddingHorizontal: 15 },
  account: { width: 35, height: 35, borderRadius: 17.5 },
  accountName: { flex: 1, fontFamily: '$boldFont', fontSize: 16, color: '$textColor' },
  network: { color: 'rgb(126, 126, 126)' },
  postSlides: { height: '38rem' },
  postFoot: { padding: 15, marginBottom: '1rem' },
  postText: { fontFamily: '$regularFont', fontSize: 16, lineHeight: 22, color: '$textColor' },
  postName: { fontFamily: '$boldFont' },
  more: { marginTop: 5, fontFamily: '$regularFont', fontSize: 14, color: 'rgb(126, 124, 124)' },
});
