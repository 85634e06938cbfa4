import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const annuaireScreenStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: '$pageBackground' },
  background: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 },
  fade: { position: 'absolute', top: 0, left: 0, right: 0, height: '50%' },
  title: { fontFamily: '$mediumFont', fontSize: 18, color: '$textColor' },
});
