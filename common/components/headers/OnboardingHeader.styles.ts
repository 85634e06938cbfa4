import { LumacrestStyle } from '../LumacrestStyle';

export const onboardingHeaderStyles = new LumacrestStyle({
  header: { justifyContent: 'center', backgroundColor: '$headerBackground', boxShadow: '0px 2px 8px rgba(42, 42, 42, 0.1)' },
  back: { position: 'absolute', left: 0, bottom: 0 },
  progress: { position: 'absolute', bottom: 0, left: 0, height: 3, width: '100%', backgroundColor: '$accentColor', transformOrigin: 'left' },
});
