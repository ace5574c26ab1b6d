const config = require('expo/metro-config').getDefaultConfig(__dirname);

/** Some of the error reporter's parts ask for its core by `import` and some by `require`, and would each get their own. */
const contextFor = (context, name) => (name.startsWith('@sentry') ? { ...context, isESMImport: false } : context);

/** Packages whose index brings along far more than the app uses. */
const INDEXES = { graphql: 'graphql/language', rxjs: `${__dirname}/src/api/rxjs.ts` };

/** What a file of a package asks for although the app never uses it. Whoever comes to need it takes it out here. */
const UNUSED = [
  // In the browser this asks for all of React Native, to look whether it has a part that phones no longer have.
  { by: '@react-navigation/stack/lib/module/views/InteractionManager.js', name: /^react-native/ },
  // The address bar never decides which screens are open.
  { by: '@react-navigation/core/lib/module/index.js', name: /getStateFromPath/ },
  { by: 'react-native-web/dist/vendor/react-native/Animated/Animated.js', name: /SectionList/ },
  // Answers that come in parts.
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
