/** Makes every Android release build bundle the app again. */
const { withAppBuildGradle } = require('expo/config-plugins');

/** Without this, Gradle reuses the last bundle until a script file changes, even if the settings or texts have changed. */
const ALWAYS_BUNDLE = `
tasks.withType(com.facebook.react.tasks.BundleHermesCTask).configureEach {
    outputs.upToDateWhen { false }
}
`;

module.exports = (config) =>
  withAppBuildGradle(config, (mod) => {
    const { contents } = mod.modResults;
    if (!contents.includes(ALWAYS_BUNDLE)) mod.modResults.contents = contents + ALWAYS_BUNDLE;
    return mod;
  });
