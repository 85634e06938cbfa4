/**
 * Expo config plugin for build settings that the push SDK's own plugin lacks: the iOS push environment, and leaving out
 * the SDK's location module.
 */
const { withGradleProperties, withPodfile, withXcodeProject } = require('expo/config-plugins');

/**
 * Sets the Xcode build setting APS_ENVIRONMENT for debug and release builds. The push entitlement in app.json refers to
 * it, so one Xcode project serves both.
 */
const withApsEnvironment = (config) =>
  withXcodeProject(config, (mod) => {
    mod.modResults.updateBuildProperty('APS_ENVIRONMENT', 'development', 'Debug');
    mod.modResults.updateBuildProperty('APS_ENVIRONMENT', 'production', 'Release');
    return mod;
  });

const GRADLE_PROPERTY = 'onesignal.disableLocation';
const withoutLocationOnAndroid = (config) =>
  withGradleProperties(config, (mod) => {
    mod.modResults = [
      ...mod.modResults.filter(({ key }) => key !== GRADLE_PROPERTY),
      { type: 'property', key: GRADLE_PROPERTY, value: 'true' },
    ];
    return mod;
  });

const PODFILE_LINE = "ENV['ONESIGNAL_DISABLE_LOCATION'] = 'true'\n";
const withoutLocationOnIos = (config) =>
  withPodfile(config, (mod) => {
    // The iOS notification extension depends on the push SDK's full pod, which includes an unwanted location module.
    // Make it depend on the pod's base subspec instead.
    const podfile = mod.modResults.contents.replace(
      "pod 'OneSignalXCFramework',",
      "pod 'OneSignalXCFramework/OneSignal',",
    );
    mod.modResults.contents = PODFILE_LINE + podfile.replace(PODFILE_LINE, '');
    return mod;
  });

module.exports = (config) => withApsEnvironment(withoutLocationOnAndroid(withoutLocationOnIos(config)));
