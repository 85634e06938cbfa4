/** Adds build settings that the push SDK's own Expo plugin lacks. */
const { withGradleProperties, withPodfile, withXcodeProject } = require('expo/config-plugins');

/** Sets `APS_ENVIRONMENT`, which `app.json` refers to. Debug builds use Apple's test service for push messages. */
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
    // Leaves out the push SDK's location module, which the notification extension would otherwise install.
    const podfile = mod.modResults.contents.replace(
      "pod 'OneSignalXCFramework',",
      "pod 'OneSignalXCFramework/OneSignal',",
    );
    mod.modResults.contents = PODFILE_LINE + podfile.replace(PODFILE_LINE, '');
    return mod;
  });

module.exports = (config) => withApsEnvironment(withoutLocationOnAndroid(withoutLocationOnIos(config)));
