import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/** What each file of the generated Android project must contain. */
const EXPECTED: Record<string, (string | RegExp)[]> = {
  'build.gradle': [
    'finalizeDsl { it.compileSdk = rootProject.ext.compileSdkVersion }',
    "freeCompilerArgs.add('-Xskip-metadata-version-check')",
    'play-services-auth:21.5.0',
  ],
  'gradle.properties': [/^org\.gradle\.jvmargs=-Xmx4096m/m],
  'app/build.gradle': ["applicationId 'in.vontra.app'"],
  'app/src/main/AndroidManifest.xml': [
    'android:allowBackup="false"',
    // Nothing is transferred when the user moves to another phone.
    'android:dataExtractionRules="@xml/secure_store_data_extraction_rules"',
    'android:scheme="vontra"',
    'android:scheme="upi"',
    'android:scheme="tel"',
    'android:scheme="mailto"',
    'android:theme="@style/PaymentScreen"',
    /SYSTEM_ALERT_WINDOW" tools:node="remove"/,
    /RECEIVE_BOOT_COMPLETED" tools:node="remove"/,
    /DOWNLOAD_WITHOUT_NOTIFICATION" tools:node="remove"/,
    /permission\.AD_ID" tools:node="remove"/,
    /^(?!.*usesCleartextTraffic="true")/s,
  ],
  // Only debug builds may use plain http, to reach a sandbox.
  'app/src/debug/AndroidManifest.xml': ['android:usesCleartextTraffic="true"'],
  'app/src/main/java/in/vontra/app/MainApplication.kt': [/super\.onCreate\(\)\n *SentOnce\.install\(\)/],
  'app/src/main/java/in/vontra/app/MainActivity.kt': [
    /onCreate\(.*\{\n.*isFromRecentApps.*\n.*intent = Intent\(Intent\.ACTION_MAIN\)\n[^}]*super\.onCreate\(null\)/,
    /onNewIntent\(.*\{\n *setIntent\(intent\)/,
    'setRecentsScreenshotEnabled(false)',
    'isAppearanceLightNavigationBars = !isDark',
  ],
  'app/src/main/java/in/vontra/app/SentOnce.java': ['package in.vontra.app;', 'createClientBuilder()'],
  'app/src/main/res/values/styles.xml': ['Theme.App.SplashScreen', 'PaymentScreen', 'useBoundsForWidth">false'],
  'app/src/main/res/drawable/ic_notification.xml': ['<vector'],
  'app/src/main/res/drawable/ic_notification_large.png': [],
  'app/src/main/res/mipmap-anydpi-v26/ic_launcher.xml': ['ic_launcher_foreground'],
  'app/src/main/res/drawable-night-xhdpi/splashscreen_logo.png': [],
};

/** What is missing from the generated project. */
export function androidProjectProblems(folder: string): string[] {
  return Object.entries(EXPECTED).flatMap(([file, texts]) => {
    const path = join(folder, file);
    if (!existsSync(path)) return [`${file} was not written.`];
    const content = readFileSync(path, 'utf8');
    const missing = texts.filter((text) => (typeof text === 'string' ? !content.includes(text) : !text.test(content)));
    return missing.map((text) => `${file} lacks ${text}`);
  });
}
