/*
 * Lays out chips from the start edge and tiles in wrapping rows.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  chips: { alignItems: 'flex-start' },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
});
