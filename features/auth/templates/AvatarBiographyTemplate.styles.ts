import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  biography: { width: '100%', minHeight: '20rem' },
});
