import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const questionStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: 'white' },
  state: {
    position: 'absolute',
    left: 20,
    right: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 12,
    padding: 16,
    borderRadius: '$cardCorner',
    backgroundColor: 'white',
    boxShadow: '$softShadow',
  },
  stateText: { ...texts.body, flex: 1 },
});
