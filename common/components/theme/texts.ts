import { MUTED_TEXT_COLOR } from './mutedTextColor';

/** The app's text styles. Spread one and extend it: `name: { ...texts.name, flexShrink: 1 }`. */
export const texts = {
  /** The title of a screen, a document or a lesson. */
  headline: { fontFamily: '$boldFont', fontSize: 24, lineHeight: 30, color: '$iconColor' },
  /** The title of a section, a bottom sheet or a notice. */
  title: { fontFamily: '$mediumFont', fontSize: 18, lineHeight: 24, color: '$textColor' },
  /** The name of a list item: a person, a row, a card. */
  name: { fontFamily: '$mediumFont', fontSize: 16, lineHeight: 22, color: '$textColor' },
  /** Body text. */
  body: { fontFamily: '$regularFont', fontSize: 16, lineHeight: 24, color: '$textColor' },
  /** Secondary text below a title or a name. */
  note: { fontFamily: '$regularFont', fontSize: 14, lineHeight: 20, color: MUTED_TEXT_COLOR },
  /** Dates, counts and other small print. */
  caption: { fontFamily: '$regularFont', fontSize: 12, lineHeight: 16, color: MUTED_TEXT_COLOR },
} as const;

/** White text over an image. The shadow keeps it readable on light areas. */
export const TEXT_ON_IMAGE = { color: 'white', textShadowColor: 'rgba(0, 0, 0, 0.5)', textShadowRadius: 6 } as const;

/** The maximum font scale in headers, whose height is fixed. */
export const HEADER_MAX_FONT_SCALE = 1.2;
