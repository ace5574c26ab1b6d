const { withGradleProperties } = require('expo/config-plugins');

const ARGUMENTS = 'org.gradle.jvmargs';

/** The template's memory limit is too low for a release build with this many libraries. */
exports.withBuildMemory = (config) =>
  withGradleProperties(config, (change) => {
    const others = change.modResults.filter(({ key }) => key !== ARGUMENTS);
    const value = '-Xmx4096m -XX:MaxMetaspaceSize=1024m';
    change.modResults = [...others, { type: 'property', key: ARGUMENTS, value }];
    return change;
  });
