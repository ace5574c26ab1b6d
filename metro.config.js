const config = require('expo/metro-config').getDefaultConfig(__dirname);

// The client reads and prints queries and needs nothing else of this package, whose index brings a whole server along.
config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(context, name === 'graphql' ? 'graphql/language' : name, platform);

// A module runs when something of it is first used, so a start runs no more than its first screen needs.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

module.exports = config;
