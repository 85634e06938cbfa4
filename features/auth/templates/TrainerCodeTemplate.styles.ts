/*
 * Styles for the loader and the muted hint below the invitation code cells.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';

export const styles = new LumacrestStyle({
  loader: { marginTop: 9 },
  noCode: { marginTop: 35, color: MUTED_TEXT_COLOR, fontFamily: '$regularFont', fontSize: 12 },
});
