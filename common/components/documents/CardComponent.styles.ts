import { LumacrestStyle } from '../theme/LumacrestStyle';

export const cardComponentStyles = new LumacrestStyle({
  window: { flex: 1, justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  card: {
    alignSelf: 'center',
    width: '38rem',
    borderRadius: 10,
    backgroundColor: 'white',
    boxShadow: '0px 6px 7.49px rgba(0, 0, 0, 0.2)',
  },
});
