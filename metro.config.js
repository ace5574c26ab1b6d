const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The client reads and prints queries and needs nothing else of this package, whose index brings a whole server along.
config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(context, name === 'graphql' ? 'graphql/language' : name, platform);

module.exports = config;
