const config = require('expo/metro-config').getDefaultConfig(__dirname);

/** Some of the error reporter's parts ask for its core by `import` and some by `require`, and would each get their own. */
const contextFor = (context, name) => (name.startsWith('@sentry') ? { ...context, isESMImport: false } : context);

/** Packages whose index brings along far more than the app uses. */
const INDEXES = { graphql: 'graphql/language', rxjs: `${__dirname}/src/api/rxjs.ts` };

config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(contextFor(context, name), INDEXES[name] ?? name, platform);

// Without a babel.config.js Expo's Babel preset applies. Any other has to work around the same fault of the phone's engine,
// which loses the first `await` of some async functions.

// A module runs when something of it is first used, so a start runs no more than its first screen needs.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// The settings of a build stand in its scripts: one with others must not find these in the cache.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify([config.cacheVersion, ...settings.sort()]);

module.exports = config;
