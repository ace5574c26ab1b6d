const { copyFileSync, mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');

/** The system draws the icon in a single colour, so only its outline counts. */
const SMALL = `<vector xmlns:android="http://schemas.android.com/apk/res/android"
    android:width="24dp" android:height="24dp" android:viewportWidth="24" android:viewportHeight="24">
    <path android:fillColor="#FFFFFFFF" android:pathData="M3,4H7.5L12,15.5L16.5,4H21L14,21H10Z" />
</vector>
`;

/** The small and the large icon of notifications. The app's own icon can't be used, since it is not a bitmap. */
exports.withNotificationIcon = (config) =>
  withDangerousMod(config, [
    'android',
    (change) => {
      const { platformProjectRoot, projectRoot } = change.modRequest;
      const folder = join(platformProjectRoot, 'app/src/main/res/drawable');
      mkdirSync(folder, { recursive: true });
      writeFileSync(join(folder, 'ic_notification.xml'), SMALL);
      copyFileSync(join(projectRoot, 'src/images/app/icon.png'), join(folder, 'ic_notification_large.png'));
      return change;
    },
  ]);
