/*
 * Styles the drag-and-drop game, from the page down to a single card. Cards on the stack are
 * positioned absolutely and so lie on top of each other, which is why the stack reserves the
 * height of one card itself. A card in a zone shares `look` with those on the stack. Variants such
 * as `smallText` and `darkText` hold just their differences and must follow the base style in a
 * style list.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { TEXT_ON_IMAGE } from '@/common/components/theme/texts';

/** Width and height of a card, in points. */
const CARD_SIZE = 180;

/**
 * The drag moves `card`, while the tilt sits on the inner `turned`, because a later `transform` in
 * a style list replaces an earlier one instead of adding to it. For the same reason `turnedEven`
 * gives a whole transform: it swaps the turn of -5 degrees for one of 2.5 degrees, shifted 5 to
 * the right and 8 down, so that neighbouring cards stay visible. `darkText` also makes the text
 * shadow transparent, as a card without an image has a light background.
 */
export const dragAndDropStyles = new LumacrestStyle({
  game: { flex: 1, paddingHorizontal: 20, paddingBottom: 20, backgroundColor: 'white' },
  title: { fontFamily: '$boldFont', fontSize: 18, lineHeight: 24, color: '$accentColor' },
  question: { minHeight: 90, marginTop: 6, fontFamily: '$boldFont', fontSize: 18, lineHeight: 25, color: '$textColor' },
  zones: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'flex-end' },
  side: { width: '48%', gap: 8 },
  label: { fontFamily: '$mediumFont', fontSize: 15, lineHeight: 20, textAlign: 'center', color: '$textColor' },
  zone: {
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: 'rgb(190, 190, 190)',
    borderRadius: 5,
    overflow: 'hidden',
  },
  placeholder: {
    padding: 10,
    fontFamily: '$regularFont',
    fontSize: 14,
    fontStyle: 'italic',
    textAlign: 'center',
    color: 'rgb(120, 120, 120)',
  },
  droppedCard: { position: 'absolute', width: '90%', height: '90%' },
  result: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'flex-end',
    padding: 6,
    borderWidth: 2,
    borderRadius: 5,
  },
  right: { backgroundColor: 'rgba(47, 255, 0, 0.3)', borderColor: '#35d95b' },
  wrong: { backgroundColor: 'rgba(252, 75, 56, 0.3)', borderColor: '#fc4b38' },
  /** The icon that shows whether a drop was correct. It is in the corner, so that it does not cover the card's text. */
  sign: { width: 30, height: 30, alignItems: 'center', justifyContent: 'center', borderRadius: 15 },
  rightSign: { backgroundColor: 'rgb(0, 160, 106)' },
  wrongSign: { backgroundColor: '#fc4b38' },
  white: { color: 'white' },

  stack: { flexGrow: 1, minHeight: CARD_SIZE, alignItems: 'center', justifyContent: 'center' },
  card: { position: 'absolute', width: CARD_SIZE, height: CARD_SIZE },
  turned: { flex: 1, transform: [{ rotate: '-5deg' }] },
  turnedEven: { transform: [{ translateX: 5 }, { translateY: 8 }, { rotate: '2.5deg' }] },
  look: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 4,
    borderColor: 'white',
    borderRadius: 5,
    backgroundColor: 'rgb(243, 244, 246)',
    boxShadow: '0px 2px 8px rgba(0, 0, 0, 0.25)',
  },
  veil: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  cardText: {
    ...TEXT_ON_IMAGE,
    padding: 10,
    fontFamily: '$mediumFont',
    fontSize: 18,
    lineHeight: 24,
    textAlign: 'center',
  },
  smallText: { fontSize: 12, lineHeight: 16 },
  darkText: { color: '#373737', textShadowColor: 'transparent' },
});
