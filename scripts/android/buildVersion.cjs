const { withProjectBuildGradle } = require('expo/config-plugins');

const MARK = '// One Android version for the app and all libraries';

/** Some libraries name an older Android than React Native's own can be compiled against. */
const RULE = `
${MARK}
subprojects { module ->
  module.plugins.withId('com.android.library') {
    module.androidComponents.finalizeDsl { it.compileSdk = rootProject.ext.compileSdkVersion }
  }
}
`;

exports.withOneBuildVersion = (config) =>
  withProjectBuildGradle(config, (change) => {
    if (!change.modResults.contents.includes(MARK)) change.modResults.contents += RULE;
    return change;
  });
