/*
 * Style for the area of a step that holds its fields.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  question: { flexGrow: 1, gap: '1rem', paddingTop: '2rem' },
});
