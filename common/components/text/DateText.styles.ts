import { LumacrestStyle } from '../theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '../theme/mutedTextColor';

/** The date never shrinks: a long name beside it is truncated instead. */
const text = {
  flexShrink: 0,
  fontFamily: '$regularFont',
  color: MUTED_TEXT_COLOR,
  textAlignVertical: 'center',
} as const;

export const dateTextStyles = new LumacrestStyle({
  small: { ...text, fontSize: 12 },
  medium: { ...text, fontSize: 14 },
  big: { ...text, fontSize: 16 },
});
