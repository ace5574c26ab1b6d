import { mkdirSync, writeFileSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { resolve } from 'node:path';
import { serve } from '../../sandbox/http';
import { builtFile } from '../../sandbox/site';
import { run } from '../run';
import { EXPO_ENVIRONMENT } from '../webBuild';

const EMPTY = resolve('.cache/empty-app');

/** One word on the screen, with the libraries that the app stands on. */
export async function buildEmptyApp(): Promise<void> {
  mkdirSync(EMPTY, { recursive: true });
  const files = {
    'package.json': '{ "name": "empty", "version": "1.0.0", "main": "index.js" }',
    'app.json': '{ "expo": { "name": "Empty", "slug": "empty", "platforms": ["web"], "web": { "output": "single" } } }',
    // The packages are found in the folders above.
    'metro.config.js': `const config = require('expo/metro-config').getDefaultConfig(__dirname);
config.watchFolders = [${JSON.stringify(resolve('node_modules'))}];
module.exports = config;`,
    'index.js': `import { registerRootComponent } from 'expo';
import { createElement } from 'react';
import { Text } from 'react-native';
registerRootComponent(() => createElement(Text, null, 'Empty'));`,
  };
  for (const [name, text] of Object.entries(files)) writeFileSync(`${EMPTY}/${name}`, text);
  await run('npx expo export -p web --output-dir dist', { cwd: EMPTY, env: EXPO_ENVIRONMENT });
}

export function serveEmptyApp(): { origin: string; stop: () => void } {
  const server = serve(async (request) => {
    return builtFile(`${EMPTY}/dist`, new URL(request.url).pathname) ?? new Response(null, { status: 404 });
  }).listen(0);
  const { port } = server.address() as AddressInfo;
  return { origin: `http://localhost:${port}`, stop: () => server.close() };
}
