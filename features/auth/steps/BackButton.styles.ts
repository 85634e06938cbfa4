/*
 * Lays out the back chevron in a row with side padding.
 */
import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const styles = new LumacrestStyle({
  row: { flexDirection: 'row', paddingHorizontal: 20 },
});
