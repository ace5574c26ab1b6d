const { withMainActivity } = require('expo/config-plugins');

const IMPORTS = `import android.content.Intent
import android.content.res.Configuration
import androidx.core.view.WindowInsetsControllerCompat
`;

/**
 * Android shows a window again after it has ended the app, after a change of the font size, and from its list of recent
 * apps. The link or the tapped notification that once opened it must not open again with it. That list shows the last page
 * to whoever holds the phone, also with the app lock on, unless newer Androids are told to keep no picture.
 */
const FIRST = `
    val isFromRecentApps = (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromRecentApps) intent = Intent(Intent.ACTION_MAIN)
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.TIRAMISU) setRecentsScreenshotEnabled(false)
`;

/**
 * A link may reach a window before the scripts run, which ask for it later. And the bar with the three buttons takes its
 * colour when the window opens, before the app has set its own theme; Androids before 10 have no such rule to change.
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
