import { QUIET } from './quiet';

/**
 * The kinds of text. A sheet takes one and adds what is its own: `name: { ...texts.name, flexShrink: 1 }`. Type of another
 * size needs a reason, such as a look that the firm has fixed.
 */
export const texts = {
  /** Names a page, a document or a lesson. */
  headline: { fontFamily: '$boldFont', fontSize: 24, lineHeight: 30, color: '$iconColor' },
  /** Names a section, a sheet or a notice. */
  title: { fontFamily: '$mediumFont', fontSize: 18, lineHeight: 24, color: '$textColor' },
  /** Names an entry: a person, a row, a card. */
  name: { fontFamily: '$mediumFont', fontSize: 16, lineHeight: 22, color: '$textColor' },
  /** Is read. */
  body: { fontFamily: '$regularFont', fontSize: 16, lineHeight: 24, color: '$textColor' },
  /** Says more about what stands above it. */
  note: { fontFamily: '$regularFont', fontSize: 14, lineHeight: 20, color: QUIET },
  /** Dates, counts and other small print. */
  caption: { fontFamily: '$regularFont', fontSize: 12, lineHeight: 16, color: QUIET },
} as const;

/** Words on a picture: the shadow keeps them readable where that is light. */
export const ON_PICTURE = { color: 'white', textShadowColor: 'rgba(0, 0, 0, 0.5)', textShadowRadius: 6 } as const;

/** How many times their usual size the letters of a header grow at most: it has one height. */
export const HEADER_GROWTH = 1.2;
