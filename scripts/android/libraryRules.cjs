const { withProjectBuildGradle } = require('expo/config-plugins');

const MARK = '// What libraries need to be built into this app';

/**
 * Some libraries name an older Android than React Native's own can be compiled against. Others may come from a newer
 * Kotlin than React Native's compiler, which reads them once it is told not to look at their version.
 *
 * The reader of one-time codes needs classes that Google's sign-in library drops with version 22, and would write every
 * code into the phone's log. Both rules can go with it.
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
