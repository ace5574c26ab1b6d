// What the phone build needs beside app.json: the picture of notifications, and leave to see the apps we share to.
const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { withAndroidManifest, withDangerousMod } = require('expo/config-plugins');

const SHARE_TARGETS = ['com.whatsapp', 'com.twitter.android', 'com.facebook.katana'];

/** The system draws it in one colour, so only its outline counts. */
const NOTIFICATION_ICON = `<vector xmlns:android="http://schemas.android.com/apk/res/android"
    android:width="24dp" android:height="24dp" android:viewportWidth="24" android:viewportHeight="24">
    <path android:fillColor="#FFFFFFFF" android:pathData="M3,4H7.5L12,15.5L16.5,4H21L14,21H10Z" />
</vector>
`;

function withShareTargets(config) {
  return withAndroidManifest(config, (change) => {
    const { manifest } = change.modResults;
    const packages = SHARE_TARGETS.map((name) => ({ $: { 'android:name': name } }));
    manifest.queries = [...(manifest.queries ?? []), { package: packages }];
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

module.exports = (config) => withNotificationIcon(withShareTargets(config));
