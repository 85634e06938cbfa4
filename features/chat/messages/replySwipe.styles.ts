import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const replySwipeStyles = new LumacrestStyle({
  glyph: {
    position: 'absolute',
    top: '50%',
    left: 0,
    width: 30,
    height: 30,
    marginTop: -15,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: 'rgba(55, 55, 55, 0.8)',
  },
  icon: { color: 'white' },
});
