/*
 * Holds the styles that the chat messages with shared documents have in common. Each message
 * starts from `bubble` and lays `own` over it if the user sent it.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { TEXT_ON_IMAGE } from '@/common/components/theme/texts';

/**
 * Spread first in the lesson's texts, so that the font settings after it win over those of
 * `TEXT_ON_IMAGE`.
 */
const CENTRED = { ...TEXT_ON_IMAGE, textAlign: 'center' } as const;

/**
 * `own` must come after `bubble` in a style list: it moves the bubble to the right and the square
 * corner from top left to top right.
 */
export const documentMessageStyles = new LumacrestStyle({
  bubble: {
    alignSelf: 'flex-start',
    width: '90%',
    overflow: 'hidden',
    borderRadius: 10,
    borderTopLeftRadius: 0,
    backgroundColor: '$receivedMessageBackground',
  },
  own: { alignSelf: 'flex-end', borderTopLeftRadius: 10, borderTopRightRadius: 0 },

  lesson: { height: '35rem' },
  like: { position: 'absolute', top: 15, left: 15 },
  lessonFoot: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', gap: 10, padding: 20 },
  lessonTitle: { ...CENTRED, fontFamily: '$boldFont', fontSize: 20, lineHeight: 26 },
  lessonSummary: { ...CENTRED, fontFamily: '$regularFont', fontSize: 15, lineHeight: 21 },

  cover: { width: '100%', height: '17rem' },
  video: { width: '100%', aspectRatio: 16 / 9 },
  texts: { alignItems: 'center', gap: 12, padding: 16 },
  title: { alignSelf: 'stretch', fontFamily: '$boldFont', fontSize: 17, lineHeight: 23, color: '$textColor' },

  stories: { height: '45rem' },
  /** The chat bubble already rounds the corners. */
  slides: { borderRadius: 0 },
});
