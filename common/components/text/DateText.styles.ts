import { LumacrestStyle } from '../theme/LumacrestStyle';
import { QUIET } from '../theme/quiet';

/** Beside a long name it is the name that gives way. */
const text = { flexShrink: 0, fontFamily: '$regularFont', color: QUIET, textAlignVertical: 'center' } as const;

export const dateTextStyles = new LumacrestStyle({
  small: { ...text, fontSize: 12 },
  medium: { ...text, fontSize: 14 },
  big: { ...text, fontSize: 16 },
});
