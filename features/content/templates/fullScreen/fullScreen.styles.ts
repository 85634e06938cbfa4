/*
 * Holds the styles shared by the full-screen cards, their captions and the image markers.
 * Components read them through `style` while rendering, and combine them with sizes known only
 * then, such as the page's width and height.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { TEXT_ON_IMAGE } from '@/common/components/theme/texts';

/**
 * Also spread into the halo and the disc below. `as const` keeps `position` a literal type instead
 * of a plain string.
 */
const fill = { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 } as const;

/** How far a caption's gradient extends above its text. */
export const SHADE_HEIGHT = 90;

/**
 * A spot has no size, so its children are placed relative to a single point: a marker 3rem wide is
 * shifted by -1.5rem to centre it there. Change these values together, and keep the explanation's
 * width in step with the constant used to offset it. The caption's top padding is the shade
 * height, which `Caption` adds to its maximum height and subtracts from the height it reports.
 */
export const fullScreenStyles = new LumacrestStyle({
  fill,
  row: { flex: 1, flexDirection: 'row', backgroundColor: 'black' },
  card: { overflow: 'hidden', backgroundColor: 'black' },
  list: { flex: 1, backgroundColor: 'black' },
  unknown: { marginTop: 50, marginLeft: 50, fontFamily: '$regularFont', fontSize: 16, color: 'white' },

  caption: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: 20,
    paddingTop: SHADE_HEIGHT,
    gap: 10,
  },
  captionTexts: { gap: 10 },
  title: {
    ...TEXT_ON_IMAGE,
    maxWidth: 640,
    fontFamily: '$boldFont',
    fontSize: '4.4rem',
    lineHeight: '4.8rem',
    letterSpacing: -0.6,
  },
  longTitle: { fontSize: '3.2rem', lineHeight: '3.7rem' },
  description: { ...TEXT_ON_IMAGE, maxWidth: 640, fontFamily: '$regularFont', fontSize: 18, lineHeight: 26 },
  scrollDown: { alignSelf: 'center', alignItems: 'center', gap: 6, paddingTop: 10 },
  scrollDownText: {
    fontFamily: '$boldFont',
    fontSize: 13,
    letterSpacing: 1,
    textTransform: 'uppercase',
    color: 'white',
  },
  white: { color: 'white' },

  videoCard: { justifyContent: 'center' },
  video: { width: '100%' },

  spot: { position: 'absolute', width: 0, height: 0 },
  marker: {
    position: 'absolute',
    left: '-1.5rem',
    top: '-1.5rem',
    width: '3rem',
    height: '3rem',
    alignItems: 'center',
    justifyContent: 'center',
  },
  halo: { ...fill, borderRadius: '1.5rem', backgroundColor: 'rgba(255, 255, 255, 0.7)' },
  disc: {
    ...fill,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: '1.5rem',
    backgroundColor: 'rgba(42, 42, 42, 0.6)',
  },
  explanation: {
    position: 'absolute',
    width: '14rem',
    overflow: 'hidden',
    borderRadius: 5,
    backgroundColor: 'white',
    boxShadow: '0px 2px 12px rgba(0, 0, 0, 0.25)',
  },
  explanationPicture: { width: '14rem', height: '9rem' },
  explanationText: {
    margin: 10,
    textAlign: 'center',
    fontFamily: '$regularFont',
    fontSize: 14,
    lineHeight: 19,
    color: '$textColor',
  },
});
