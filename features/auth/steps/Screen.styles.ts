/*
 * Styles the frame, the optional page colour and the padded content of a step.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  frame: { flex: 1 },
  painted: { backgroundColor: '$pageBackground' },
  content: { flex: 1, paddingHorizontal: '$screenPadding', paddingBottom: '$screenPadding' },
});
