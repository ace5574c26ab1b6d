const config = require('expo/metro-config').getDefaultConfig(__dirname);

/** The error reporter's packages mix `import` and `require`, which would load its core twice. */
const contextFor = (context, name) => (name.startsWith('@sentry') ? { ...context, isESMImport: false } : context);

/** Packages whose index imports far more than the app uses. */
const INDEXES = { graphql: 'graphql/language', rxjs: `${__dirname}/src/api/rxjs.ts` };

/** Imports of packages that the app never uses, replaced by an empty module. Remove an entry when you need it. */
const UNUSED = [
  // In the browser, this would import all of React Native to look for a module that phones no longer have.
  { by: '@react-navigation/stack/lib/module/views/InteractionManager.js', name: /^react-native/ },
  // The app never derives its screens from the address bar.
  { by: '@react-navigation/core/lib/module/index.js', name: /getStateFromPath/ },
  { by: 'react-native-web/dist/vendor/react-native/Animated/Animated.js', name: /SectionList/ },
  // Incremental responses.
  { by: '@apollo/client/incremental/index.js', name: /defer|graphql17/ },
  {
    by: '@apollo/client/react/index.js',
    name: /Suspense|Background|Loadable|QueryRef|ReadQuery|Preloader|Subscription/,
  },
];

const isUnused = ({ originModulePath }, name) =>
  UNUSED.some((unused) => originModulePath.endsWith(unused.by) && unused.name.test(name));

config.resolver.resolveRequest = (context, name, platform) =>
  isUnused(context, name)
    ? { type: 'empty' }
    : context.resolveRequest(contextFor(context, name), INDEXES[name] ?? name, platform);

// There is no babel.config.js, so Expo's own preset applies. Another preset would have to work around a fault of the
// phone's engine, which skips the first `await` of some async functions.

// A module runs when something in it is first used, so the start runs only what the first screen needs.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// A build's settings are part of its scripts, so a build with other settings must not use the same cache.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify([config.cacheVersion, ...settings.sort()]);

module.exports = config;
