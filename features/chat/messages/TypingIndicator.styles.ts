import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';

export const typingIndicatorStyles = new LumacrestStyle({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingTop: 10, paddingLeft: 4 },
  /** Centred in the avatar column, so that the dots align with the bubbles. */
  picture: { width: 24, height: 24, marginRight: 4, borderRadius: 12 },
  label: { flexShrink: 1, fontFamily: '$regularFont', fontSize: 13, color: MUTED_TEXT_COLOR },
});
