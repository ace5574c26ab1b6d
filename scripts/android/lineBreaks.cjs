const { AndroidConfig, withAndroidStyles } = require('expo/config-plugins');

const { assignStylesValue, getAppThemeGroup } = AndroidConfig.Styles;

/**
 * From Android 15 on, lines break by the drawn width of their letters, but React Native measures them without what
 * letters draw beyond their own space. The last word of a text that just fits would disappear. This can go with Expo 58.
 */
exports.withMeasuredLineBreaks = (config) =>
  withAndroidStyles(config, (change) => {
    const item = { parent: getAppThemeGroup(), name: 'android:useBoundsForWidth', value: 'false' };
    change.modResults = assignStylesValue(change.modResults, { add: true, ...item });
    return change;
  });
