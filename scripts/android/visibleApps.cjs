const { withAndroidManifest } = require('expo/config-plugins');

/** Finds the installed payment apps. */
const UPI_INTENT = {
  action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
  data: [{ $: { 'android:scheme': 'upi', 'android:host': 'pay' } }],
};
/** Phone and mail links on web pages: the web view first checks whether an app can open them. */
const CONTACT_INTENTS = ['tel', 'mailto'].map((scheme) => ({
  action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
  data: [{ $: { 'android:scheme': scheme } }],
}));
const SHARE_TARGETS = ['com.whatsapp', 'com.twitter.android', 'com.facebook.katana'];

/** Android hides other apps unless the manifest lists them: here, those for sharing, payments, calls and mail. */
exports.withVisibleApps = (config) =>
  withAndroidManifest(config, (change) => {
    const { manifest } = change.modResults;
    const packages = SHARE_TARGETS.map((name) => ({ $: { 'android:name': name } }));
    manifest.queries = [...(manifest.queries ?? []), { package: packages, intent: [UPI_INTENT, ...CONTACT_INTENTS] }];
    return change;
  });
