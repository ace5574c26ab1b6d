const { withAndroidManifest } = require('expo/config-plugins');

/** Prints a warning while the native project is generated, and not whenever a command reads the configuration. */
exports.warnOnBuild = (config, warning) =>
  withAndroidManifest(config, (change) => {
    console.warn(warning);
    return change;
  });
