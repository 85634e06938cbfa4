import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const directorySearchFieldStyles = new LumacrestStyle({
  field: { height: 44, borderRadius: 22, backgroundColor: 'white' },
});
