/*
 * Offers date text in three sizes, 12, 14 and 16, which share font, colour and vertical alignment
 * through `text`.
 */
import { LumacrestStyle } from './LumacrestStyle';

const text = { fontFamily: '$regularFont', color: '$formLabelColor', textAlignVertical: 'center' } as const;

export const dateTextStyles = new LumacrestStyle({
  small: { ...text, fontSize: 12 },
  medium: { ...text, fontSize: 14 },
  big: { ...text, fontSize: 16 },
});
