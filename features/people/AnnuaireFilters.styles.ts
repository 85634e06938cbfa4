/*
 * Styles the filter pages, which lie side by side while the outer page clips what overflows.
 */
import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const annuaireFiltersStyles = new LumacrestStyle({
  page: { flex: 1, overflow: 'hidden', backgroundColor: 'white' },
  pages: { flex: 1, flexDirection: 'row' },
  title: texts.title,
});
