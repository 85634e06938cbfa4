/** Expo config plugin: the build settings of the push SDK that its own plugin does not offer. */
const { withGradleProperties, withPodfile, withXcodeProject } = require('expo/config-plugins');

/**
 * app.json sets the push entitlement to this build setting, so that one Xcode project serves debug and release builds.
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
    // The notification extension asks for the whole framework, which would bring the location module back.
    const podfile = mod.modResults.contents.replace(
      "pod 'OneSignalXCFramework',",
      "pod 'OneSignalXCFramework/OneSignal',",
    );
    mod.modResults.contents = PODFILE_LINE + podfile.replace(PODFILE_LINE, '');
    return mod;
  });

module.exports = (config) => withApsEnvironment(withoutLocationOnAndroid(withoutLocationOnIos(config)));
