import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const annuaireFiltersStyles = new LumacrestStyle({
  page: { flex: 1, overflow: 'hidden', backgroundColor: 'white' },
  pages: { flex: 1, flexDirection: 'row' },
  title: { fontFamily: '$mediumFont', fontSize: 18, color: '$textColor' },
});
