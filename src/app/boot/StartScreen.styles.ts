import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
    padding: '$screenPadding',
  },
  // The same logo in the same place as on the splash screen, so that the change to this screen is invisible.
  logo: { width: 120, height: 120 },
  notice: {
    position: 'absolute',
    top: '50%',
    left: 0,
    right: 0,
    marginTop: 84,
    alignItems: 'center',
    paddingHorizontal: 32,
  },
  title: { fontFamily: '$mediumFont', fontSize: 20, color: '$textColor', textAlign: 'center' },
  text: {
    fontFamily: '$regularFont',
    fontSize: 16,
    lineHeight: 22,
    color: '$textColor',
    textAlign: 'center',
    marginTop: 8,
    marginBottom: 24,
  },
  buttons: { alignSelf: 'stretch', gap: 12 },
});
