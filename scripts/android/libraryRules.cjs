const { withProjectBuildGradle } = require('expo/config-plugins');

const MARK = '// What libraries need to be built into this app';

/**
 * Some libraries ask to be compiled against an older Android than React Native needs. Others are built with a newer
 * Kotlin than React Native's compiler, which can still read them if it skips the version check.
 *
 * `react-native-otp-verify` needs classes that version 22 of Google's sign-in library no longer has, and logs every
 * one-time code. Both rules for it can go when the package does.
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
  module.configurations.configureEach {
    resolutionStrategy.force('com.google.android.gms:play-services-auth:21.5.0')
  }
  if (module.name == 'react-native-otp-verify') {
    def reader = module.file('src/main/java/com/faizal/OtpVerify/OtpBroadcastReceiver.java')
    def quiet = reader.text.replace('Log.d("SMS", "" + message);', '')
    if (quiet != reader.text) reader.text = quiet
  }
}
`;

exports.withLibraryRules = (config) =>
  withProjectBuildGradle(config, (change) => {
    if (!change.modResults.contents.includes(MARK)) change.modResults.contents += RULE;
    return change;
  });
