import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const bookmarkRowStyles = new LumacrestStyle({
  row: { paddingLeft: 0, paddingRight: 0, borderBottomWidth: 1, borderBottomColor: '$hairlineColor' },
});
