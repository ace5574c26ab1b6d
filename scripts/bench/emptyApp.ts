import { mkdirSync, writeFileSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { resolve } from 'node:path';
import { serve } from '../../sandbox/http';
import { builtFile } from '../../sandbox/site';
import { run } from '../run';
import { EXPO_ENVIRONMENT } from '../webBuild';

const APP = resolve('.cache/empty-app');

const BARE = `import { registerRootComponent } from 'expo';
import { createElement } from 'react';
import { Text } from 'react-native';
registerRootComponent(() => createElement(Text, null, 'Empty'));`;

const WITH_LIBRARIES = `import { ApolloClient, HttpLink, InMemoryCache } from '@apollo/client';
import { ApolloProvider } from '@apollo/client/react';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { registerRootComponent } from 'expo';
import { createElement } from 'react';
import { Text } from 'react-native';
const client = new ApolloClient({ cache: new InMemoryCache(), link: new HttpLink({ uri: '/graphql' }) });
const { Navigator, Screen } = createStackNavigator();
const Empty = () => createElement(Text, null, 'Empty');
const screen = createElement(Screen, { name: 'Empty', component: Empty });
const stack = createElement(Navigator, { screenOptions: { headerShown: false } }, screen);
const container = createElement(NavigationContainer, { documentTitle: { enabled: false } }, stack);
registerRootComponent(() => createElement(ApolloProvider, { client }, container));`;

/**
 * Apps that show a single word. `bare` gives the shortest possible start, `with-libraries` the shortest with a GraphQL
 * client and a stack of screens.
 */
const EMPTY_APPS = { bare: BARE, 'with-libraries': WITH_LIBRARIES };

type EmptyApp = keyof typeof EMPTY_APPS;

export async function buildEmptyApp(name: EmptyApp): Promise<void> {
  const folder = `${APP}/${name}`;
  mkdirSync(folder, { recursive: true });
  const files = {
    'package.json': '{ "name": "empty", "version": "1.0.0", "main": "index.js" }',
    'app.json': '{ "expo": { "name": "Empty", "slug": "empty", "platforms": ["web"], "web": { "output": "single" } } }',
    // Packages are resolved from the repository's own node_modules.
    'metro.config.js': `const config = require('expo/metro-config').getDefaultConfig(__dirname);
config.watchFolders = [${JSON.stringify(resolve('node_modules'))}];
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});
module.exports = config;`,
    'index.js': EMPTY_APPS[name],
  };
  for (const [file, text] of Object.entries(files)) writeFileSync(`${folder}/${file}`, text);
  await run('npx expo export -p web --output-dir dist', { cwd: folder, env: EXPO_ENVIRONMENT });
}

export function serveEmptyApp(name: EmptyApp): { origin: string; stop: () => void } {
  const server = serve(async (request) => {
    return builtFile(`${APP}/${name}/dist`, new URL(request.url).pathname) ?? new Response(null, { status: 404 });
  }).listen(0);
  const { port } = server.address() as AddressInfo;
  return { origin: `http://localhost:${port}`, stop: () => server.close() };
}
