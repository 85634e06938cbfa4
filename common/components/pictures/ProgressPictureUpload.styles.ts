import { LumacrestStyle } from '../theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  /** Not `width: '100%'`: on phones this is the parent's width without its padding. */
  cover: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  shade: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
});
