import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { QUIET } from '@/common/components/theme/quiet';

export const styles = new LumacrestStyle({
  loader: { marginTop: 9 },
  noCode: { marginTop: 35, color: QUIET, fontFamily: '$regularFont', fontSize: 12 },
});
