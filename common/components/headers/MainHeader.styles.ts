import { LumacrestStyle } from '../theme/LumacrestStyle';

export const mainHeaderStyles = new LumacrestStyle({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: '$headerBackground',
    boxShadow: '$softShadow',
  },
  end: { flex: 1, alignItems: 'flex-end', paddingRight: 20 },
  logo: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
