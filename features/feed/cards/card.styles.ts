/*
 * Holds the styles shared by the feed cards, their type badge and the growing cover. Values such
 * as '49rem' and '$accentColor' are not plain React Native styles, so the sheet has to go through
 * LumacrestStyle before a component uses it.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { TEXT_ON_IMAGE } from '@/common/components/theme/texts';

/**
 * Base for centred text on an image. It is spread first in each style, so the keys after it win;
 * the const assertion keeps 'center' a literal type.
 */
const CENTRED = { ...TEXT_ON_IMAGE, textAlign: 'center' } as const;

/**
 * Some entries work only in combination. gameWithComments goes after game in the style array and
 * resets the bottom corners from 10 to 0, so that the comments section can join on. growing has no
 * size or position of its own, because GrowingCover animates them. lessonSummary also styles the
 * summary of game cards, so a change there affects both.
 */
export const cardStyles = new LumacrestStyle({
  badge: {
    alignSelf: 'flex-start',
    marginTop: 20,
    marginLeft: 20,
    borderRadius: 20,
    paddingVertical: 4,
    paddingHorizontal: 12,
    backgroundColor: 'rgba(55, 55, 55, 0.3)',
  },
  badgeText: { ...TEXT_ON_IMAGE, fontFamily: '$regularFont', fontSize: 14, lineHeight: 17 },

  lesson: { height: '49rem', borderRadius: 10, overflow: 'hidden' },
  lessonFoot: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    gap: 10,
    paddingTop: 80,
    paddingBottom: 30,
    paddingHorizontal: 24,
  },
  lessonTitle: { ...CENTRED, fontFamily: '$boldFont', fontSize: 24, lineHeight: 30 },
  lessonSummary: { ...CENTRED, fontFamily: '$regularFont', fontSize: 16, lineHeight: 22, marginBottom: 6 },
  growing: { position: 'absolute', overflow: 'hidden' },

  game: { height: '36rem', borderRadius: 10, overflow: 'hidden', backgroundColor: '$accentLightColor' },
  gameWithComments: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  gameShade: { flex: 1, justifyContent: 'space-between' },
  gameTitle: { ...CENTRED, fontFamily: '$boldFont', fontSize: 26, lineHeight: 32 },
  gameFoot: { alignItems: 'center', gap: 10, paddingBottom: 24, paddingHorizontal: 24 },

  cover: { width: '100%', height: '34rem', borderTopLeftRadius: 10, borderTopRightRadius: 10, overflow: 'hidden' },
  video: { width: '100%', aspectRatio: 16 / 9, borderTopLeftRadius: 10, borderTopRightRadius: 10, overflow: 'hidden' },
  texts: { paddingTop: 14, paddingHorizontal: 20, paddingBottom: 24, gap: 10 },
  title: { fontFamily: '$boldFont', fontSize: 20, lineHeight: 26, color: '$textColor' },
  summary: { fontFamily: '$regularFont', fontSize: 16, lineHeight: 23, color: '$textColor' },
  button: { alignSelf: 'center', marginTop: 8 },

  questionPicture: {
    width: '100%',
    height: 200,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    overflow: 'hidden',
  },
  forMe: {
    height: 45,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 16,
    backgroundColor: '$accentColor',
  },
  forMeAlone: { borderTopLeftRadius: 10, borderTopRightRadius: 10 },
  forMeText: { flex: 1, fontFamily: '$mediumFont', fontSize: 15, color: 'white' },
  white: { color: 'white' },
});
