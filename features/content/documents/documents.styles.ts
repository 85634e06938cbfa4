import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const documentsStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: 'white' },
  dot: { position: 'absolute', top: -3, right: -3, width: 8, height: 8, borderRadius: 4, backgroundColor: '$accentColor' },

  row: { borderBottomWidth: 1, borderBottomColor: '$hairlineColor' },

  cardScreen: { flex: 1, backgroundColor: 'rgb(251,251,251)' },
  centred: { flexGrow: 1, justifyContent: 'center', paddingVertical: 20 },
  back: { position: 'absolute', left: 12, width: '4rem', height: '4rem', alignItems: 'center', justifyContent: 'center' },
});
