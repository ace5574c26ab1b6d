const config = require('expo/metro-config').getDefaultConfig(__dirname);

/** Some of the error reporter's parts ask for its core by `import` and some by `require`, and would each get their own. */
const contextFor = (context, name) => (name.startsWith('@sentry') ? { ...context, isESMImport: false } : context);

// The client reads and prints queries and needs nothing else of this package, whose index brings a whole server along.
config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(contextFor(context, name), name === 'graphql' ? 'graphql/language' : name, platform);

// A module runs when something of it is first used, so a start runs no more than its first screen needs.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

module.exports = config;
