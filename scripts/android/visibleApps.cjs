const { withAndroidManifest } = require('expo/config-plugins');

/** How a payment app is asked for. */
const UPI_INTENT = {
  action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
  data: [{ $: { 'android:scheme': 'upi', 'android:host': 'pay' } }],
};
/** Links of web pages to a number or a mailbox: the page's view asks first whether an app takes them. */
const CONTACT_INTENTS = ['tel', 'mailto'].map((scheme) => ({
  action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
  data: [{ $: { 'android:scheme': scheme } }],
}));
const SHARE_TARGETS = ['com.whatsapp', 'com.twitter.android', 'com.facebook.katana'];

/** Android hides other apps from one that does not name them: here, those we share to, pay, call and write with. */
exports.withVisibleApps = (config) =>
  withAndroidManifest(config, (change) => {
    const { manifest } = change.modResults;
    const packages = SHARE_TARGETS.map((name) => ({ $: { 'android:name': name } }));
    manifest.queries = [...(manifest.queries ?? []), { package: packages, intent: [UPI_INTENT, ...CONTACT_INTENTS] }];
    return change;
  });
