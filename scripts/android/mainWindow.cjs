const { withMainActivity } = require('expo/config-plugins');

const IMPORTS = `import android.content.Intent
import android.content.res.Configuration
import androidx.core.view.WindowInsetsControllerCompat
`;

/**
 * Android restores a window after it has ended the app, after a change of the font size, and from the list of recent
 * apps. The link or notification that first opened the window must not open again then. The list of recent apps would
 * also show the last page, even with the app lock on, so Android 13 and later are told not to take a screenshot.
 */
const FIRST = `
    val isFromRecentApps = (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromRecentApps) intent = Intent(Intent.ACTION_MAIN)
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.TIRAMISU) setRecentsScreenshotEnabled(false)
`;

/**
 * A link may arrive before the scripts run, so it is stored where they ask for it later. The navigation bar takes its
 * colours when the window opens, before the app has set its own theme, so they are set again when the theme changes.
 * Versions before Android 10 don't need this.
 *
 * Expo reports too late that a window has closed. When Android replaces a window, as after a change of the font size, no
 * picture could be chosen or taken any more, so `onDestroy` reports it at once. It can go with Expo 58.
 */
const MEMBERS = `
  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }

  override fun onConfigurationChanged(newConfig: Configuration) {
    super.onConfigurationChanged(newConfig)
    if (Build.VERSION.SDK_INT < Build.VERSION_CODES.Q) return
    val isDark = (newConfig.uiMode and Configuration.UI_MODE_NIGHT_MASK) == Configuration.UI_MODE_NIGHT_YES
    WindowInsetsControllerCompat(window, window.decorView).isAppearanceLightNavigationBars = !isDark
  }

  override fun onDestroy() {
    super.onDestroy()
    reactHost?.onHostDestroy(this)
  }
}
`;

const PLACES = [
  [/^package .*\n/m, (line) => `${line}${IMPORTS}`],
  [/^ *override fun onCreate\(savedInstanceState: Bundle\?\) \{/m, (line) => `${line}${FIRST}`],
  [/\n\}\s*$/, () => `\n${MEMBERS}`],
];

exports.withMainWindow = (config) =>
  withMainActivity(config, (change) => {
    if (change.modResults.contents.includes(IMPORTS)) return change;
    for (const [place, added] of PLACES) {
      if (!place.test(change.modResults.contents)) throw new Error(`MainActivity has no place like ${place}.`);
      change.modResults.contents = change.modResults.contents.replace(place, added);
    }
    return change;
  });
