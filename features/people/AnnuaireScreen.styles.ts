import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const annuaireScreenStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: '$pageBackground' },
  background: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 },
  fade: { position: 'absolute', top: 0, left: 0, right: 0, height: '50%' },
  title: texts.title,
});
