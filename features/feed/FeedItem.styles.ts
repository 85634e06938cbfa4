/*
 * Holds the styles of the feed's cards and of the comment area below them. The margin is exported
 * because the loading card has to subtract it from a full row height.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

/** The margin above and below every card, in points. */
export const CARD_MARGIN = 15;

/** The container style that all feed cards share. */
const FRAME = {
  alignSelf: 'center',
  marginVertical: CARD_MARGIN,
  width: '38rem',
  backgroundColor: 'white',
  borderRadius: 10,
  boxShadow: '0px 6px 7.49px rgba(0, 0, 0, 0.2)',
} as const;

/**
 * `rounder` is meant to follow `frame` in a style array, where its radius of 20 replaces the
 * frame's 10. `closed` repeats the frame's width and centring without its margins, background or
 * shadow.
 */
export const feedItemStyles = new LumacrestStyle({
  frame: FRAME,
  rounder: { borderRadius: 20 },
  closed: { alignSelf: 'center', width: '38rem' },

  comment: { padding: 20, gap: 10 },
  line: { borderTopWidth: 0.5, borderTopColor: '#d6d7da' },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  face: { width: 20, height: 20, borderRadius: 10 },
  name: { flexShrink: 1, fontFamily: '$mediumFont', fontSize: 16, color: 'rgba(60, 60, 67, 0.6)' },
  attachment: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  attachmentGlyph: { color: 'rgb(185, 185, 185)' },
  attachmentText: { fontFamily: '$regularFont', fontSize: 15, color: 'rgba(60, 60, 67, 0.6)' },
  text: { fontFamily: '$regularFont', fontSize: 16, lineHeight: 22, color: 'black' },
  link: { fontFamily: '$regularFont', fontSize: 13, color: 'rgba(60, 60, 67, 0.6)' },
});
