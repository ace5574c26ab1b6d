const { withGradleProperties } = require('expo/config-plugins');

const ARGUMENTS = 'org.gradle.jvmargs';

/** With so many libraries, release builds run out of what the template gives them. */
exports.withBuildMemory = (config) =>
  withGradleProperties(config, (change) => {
    const others = change.modResults.filter(({ key }) => key !== ARGUMENTS);
    const value = '-Xmx4096m -XX:MaxMetaspaceSize=1024m';
    change.modResults = [...others, { type: 'property', key: ARGUMENTS, value }];
    return change;
  });
