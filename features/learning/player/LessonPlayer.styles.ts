import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const lessonPlayerStyles = new LumacrestStyle({
  player: { flex: 1, backgroundColor: 'black' },
  failure: { flex: 1, backgroundColor: 'white' },
  close: { position: 'absolute', right: 12 },
});
