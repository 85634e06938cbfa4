import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const styles = new LumacrestStyle({
  biography: { width: '100%', minHeight: '20rem' },
});
