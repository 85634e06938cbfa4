import * as SplashScreen from 'expo-splash-screen';

/** The picture that covers the app until it has something to show. */
export const splash = {
  /** Called first of all: otherwise the system uncovers the app with its first, empty drawing. */
  keep: () => void SplashScreen.preventAutoHideAsync().catch(() => {}),
  hide: () => SplashScreen.hide(),
};
