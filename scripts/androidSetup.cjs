// What the phone build needs beside app.json: the picture of notifications, and leave to see the apps we share to
// and pay with.
const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { withAndroidManifest, withDangerousMod } = require('expo/config-plugins');

/** How a payment app is asked for. */
const UPI_INTENT = {
  action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
  data: [{ $: { 'android:scheme': 'upi', 'android:host': 'pay' } }],
};
const SHARE_TARGETS = ['com.whatsapp', 'com.twitter.android', 'com.facebook.katana'];

/** The system draws it in one colour, so only its outline counts. */
const NOTIFICATION_ICON = `<vector xmlns:android="http://schemas.android.com/apk/res/android"
    android:width="24dp" android:height="24dp" android:viewportWidth="24" android:viewportHeight="24">
    <path android:fillColor="#FFFFFFFF" android:pathData="M3,4H7.5L12,15.5L16.5,4H21L14,21H10Z" />
</vector>
`;

function withVisibleApps(config) {
  return withAndroidManifest(config, (change) => {
    const { manifest } = change.modResults;
    const packages = SHARE_TARGETS.map((name) => ({ $: { 'android:name': name } }));
    manifest.queries = [...(manifest.queries ?? []), { package: packages, intent: [UPI_INTENT] }];
    return change;
  });
}

function withNotificationIcon(config) {
  return withDangerousMod(config, [
    'android',
    (change) => {
      const folder = join(change.modRequest.platformProjectRoot, 'app/src/main/res/drawable');
      mkdirSync(folder, { recursive: true });
      writeFileSync(join(folder, 'ic_notification.xml'), NOTIFICATION_ICON);
      return change;
    },
  ]);
}

module.exports = (config) => withNotificationIcon(withVisibleApps(config));
