import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const styles = new LumacrestStyle({
  loader: { marginTop: 9 },
  noCode: { marginTop: 35, color: '$secondaryColor', fontFamily: '$regularFont', fontSize: 12 },
});
