import * as SplashScreen from 'expo-splash-screen';

/** The splash screen, shown until the app has content to render. */
export const splash = {
  /** Call this first at launch, or the system hides the splash screen on the app's first, empty render. */
  keep: () => void SplashScreen.preventAutoHideAsync().catch(() => {}),
  hide: () => SplashScreen.hide(),
};
