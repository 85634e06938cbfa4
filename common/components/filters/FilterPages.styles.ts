import { SLIDE_OVERFLOW } from '@/platform/views/animation';
import { LumacrestStyle } from '../theme/LumacrestStyle';
import { texts } from '../theme/texts';

export const filterPagesStyles = new LumacrestStyle({
  page: { flex: 1, overflow: SLIDE_OVERFLOW, backgroundColor: 'white' },
  pages: { flex: 1, flexDirection: 'row' },
  title: texts.title,
  /** Lets the last rows scroll clear of the apply button. */
  rows: { paddingBottom: 120 },
});
