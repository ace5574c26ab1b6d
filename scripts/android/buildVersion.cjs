const { withProjectBuildGradle } = require('expo/config-plugins');

const MARK = '// One Android version for the app and all libraries';

/**
 * Some libraries name an older Android than React Native's own can be compiled against. Others may come from a newer
 * Kotlin than React Native's compiler, which reads them once it is told not to look at their version.
 */
const RULE = `
${MARK}
subprojects { module ->
  module.plugins.withId('com.android.library') {
    module.androidComponents.finalizeDsl { it.compileSdk = rootProject.ext.compileSdkVersion }
  }
  module.tasks.withType(org.jetbrains.kotlin.gradle.tasks.KotlinCompile).configureEach {
    compilerOptions.freeCompilerArgs.add('-Xskip-metadata-version-check')
  }
}
`;

exports.withOneBuildVersion = (config) =>
  withProjectBuildGradle(config, (change) => {
    if (!change.modResults.contents.includes(MARK)) change.modResults.contents += RULE;
    return change;
  });
