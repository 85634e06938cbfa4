import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { FILTER_DOT } from '@/common/components/theme/indicators';

export const documentsStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: 'white' },
  dot: FILTER_DOT,

  row: { borderBottomWidth: 1, borderBottomColor: '$hairlineColor' },

  cardScreen: { flex: 1, backgroundColor: 'rgb(251,251,251)' },
  centred: { flexGrow: 1, justifyContent: 'center', paddingVertical: 20 },
  back: {
    position: 'absolute',
    left: 12,
    width: '4rem',
    height: '4rem',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
