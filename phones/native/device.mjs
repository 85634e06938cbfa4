/** Mocks the Expo modules for device information, and turns others, such as haptics, into no-ops. */
import { later } from './clock.mjs';
import { install, SharedRef } from './expo.mjs';

install('ExpoLocalization', {
  getLocales: () => [{ languageTag: 'en-GB', languageCode: 'en', regionCode: 'GB' }],
  getCalendars: () => [],
});
install('ExpoDevice', {
  isRootedExperimentalAsync: () => later(false),
  brand: 'Test',
  modelName: 'Phone',
  osVersion: '16',
});
install('ExpoApplication', { nativeApplicationVersion: '1.0.0', nativeBuildVersion: '1' });
install('ExponentConstants', { manifest: null, appOwnership: null, executionEnvironment: 'bare' });
install('ExpoFontLoader', { getLoadedFonts: () => [], loadAsync: () => later() });
install('ExpoAsset', { downloadAsync: (url) => later(url) });
install('ExpoImage', { Image: class extends SharedRef {} });

const noOpModules = [
  'CustomName',
  'ExpoClipboard',
  'ExpoFontUtils',
  'ExpoHaptics',
  'ExpoKeepAwake',
  'ExpoLinearGradient',
];
const moreNoOpModules = [
  'ExpoScreenOrientation',
  'ExpoSharing',
  'ExpoSplashScreen',
  'ExpoStatusBar',
  'ExpoSystemUI',
  'ExpoWebBrowser',
  'ExponentFileSystem',
];
for (const name of [...noOpModules, ...moreNoOpModules]) install(name);
