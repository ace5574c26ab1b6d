const { existsSync } = require('node:fs');
const { AndroidConfig, withAndroidManifest, withMainApplication, withProjectBuildGradle } = require('expo/config-plugins');
const { warnOnBuild } = require('./warnOnBuild.cjs');

const { addMetaDataItemToMainApplication, getMainApplicationOrThrow } = AndroidConfig.Manifest;

const without = (config, service, missing, effect) =>
  warnOnBuild(config, `${service}: no ${missing}, so ${effect}.`);

/** Links through the attribution service. The package's native code starts even without a key. */
exports.withAttribution = (config) => {
  const apiKey = process.env.EXPO_PUBLIC_BRANCH_KEY;
  if (!apiKey) return without(config, 'Attribution', 'EXPO_PUBLIC_BRANCH_KEY', 'nothing is attributed');
  return require('@config-plugins/react-native-branch').default(config, { apiKey });
};

const GOOGLE_SERVICES = './google-services.json';

/** Pushes and remote configuration. */
exports.withMessaging = (config) => {
  if (!existsSync(GOOGLE_SERVICES)) {
    return without(config, 'Messaging', 'google-services.json', 'there are no pushes and no remote configuration');
  }
  config.android.googleServicesFile = GOOGLE_SERVICES;
  // The package needs a newer build plugin than the one that Expo adds. Later steps run first, so this one sees Expo's.
  const wanted = require('@react-native-firebase/app/package.json').sdkVersions.android.gmsGoogleServicesGradle;
  const withWantedPlugin = withProjectBuildGradle(config, (change) => {
    change.modResults.contents = change.modResults.contents.replace(/(google-services:)[\d.]+/, `$1${wanted}`);
    return change;
  });
  return require('@react-native-firebase/app/app.plugin.js')(withWantedPlugin);
};

const ENGAGEMENT = ['CLEVERTAP_ACCOUNT_ID', 'CLEVERTAP_TOKEN', 'CLEVERTAP_REGION'];

/** Adds lines before and after the `super.onCreate()` of the application. */
function aroundCreate(source, { imports, before, after }) {
  if (source.includes(imports[0])) return source;
  const [call] = source.match(/^ *super\.onCreate\(\)$/m) ?? [];
  if (!call) throw new Error('MainApplication has no call of super.onCreate().');
  const indent = call.match(/^ */)[0];
  return source
    .replace(/^(package .*)$/m, `$1\n\n${imports.map((name) => `import ${name}`).join('\n')}`)
    .replace(call, `${indent}${before}\n${call}\n${indent}${after}`);
}

/** Marketing messages, and the analytics of the same service. */
exports.withEngagement = (config) => {
  const missing = ENGAGEMENT.find((name) => !process.env[name]);
  if (missing) return without(config, 'Engagement', missing, 'there are no marketing messages');
  const withKeys = withAndroidManifest(config, (change) => {
    const app = getMainApplicationOrThrow(change.modResults);
    for (const name of ENGAGEMENT) addMetaDataItemToMainApplication(app, name, process.env[name]);
    return change;
  });
  return withMainApplication(withKeys, (change) => {
    change.modResults.contents = aroundCreate(change.modResults.contents, {
      imports: ['com.clevertap.android.sdk.ActivityLifecycleCallback', 'com.clevertap.react.CleverTapRnAPI'],
      before: 'ActivityLifecycleCallback.register(this)',
      after: 'CleverTapRnAPI.initReactNativeIntegration(this)',
    });
    return change;
  });
};
