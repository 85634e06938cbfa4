import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const directorySearchFieldStyles = new LumacrestStyle({
  field: { height: 44, borderRadius: 22, backgroundColor: 'white' },
});
