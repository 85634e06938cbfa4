import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  avatar: { width: 100, height: 100, marginBottom: 10, alignSelf: 'center', borderRadius: 50, overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  invitation: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(42, 42, 42, 0.7)',
  },
  camera: { color: 'white' },
});
