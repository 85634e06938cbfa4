import { LumacrestStyle } from '../theme/LumacrestStyle';

export const onboardingHeaderStyles = new LumacrestStyle({
  header: { justifyContent: 'center', backgroundColor: '$headerBackground', boxShadow: '$softShadow' },
  back: { position: 'absolute', left: 0, bottom: 0 },
  progress: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    height: 3,
    width: '100%',
    backgroundColor: '$accentColor',
    transformOrigin: 'left',
  },
});
