import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { nativeProject } from '../scripts/nativeProject';
import { run } from '../scripts/run';
import { EXPO_ENVIRONMENT, fingerprint } from '../scripts/webBuild';
import { SANDBOX_OF_PHONES } from './device';

const FOLDER = '.cache/phone';
export const SCRIPTS = `${FOLDER}/app.js`;
const FINGERPRINT_FILE = `${FOLDER}/.built-from`;

/** With the key set, links also arrive through the attribution service. */
const SETTINGS = { EXPO_PUBLIC_SANDBOX: SANDBOX_OF_PHONES, EXPO_PUBLIC_BRANCH_KEY: 'played' };

/** Bundles the app for Android, unless the existing bundle was made from the same sources. */
async function buildScripts(): Promise<void> {
  const env = { ...EXPO_ENVIRONMENT, ...SETTINGS };
  const wanted = `${fingerprint()} ${JSON.stringify(SETTINGS)}`;
  if (existsSync(FINGERPRINT_FILE) && readFileSync(FINGERPRINT_FILE, 'utf8') === wanted) return;
  mkdirSync(FOLDER, { recursive: true });
  const output = `--bundle-output ${SCRIPTS} --assets-dest ${FOLDER}/pictures`;
  // Not minified, so that stack traces can be read.
  await run(`npx expo export:embed --platform android --dev false --minify false --entry-file index.ts ${output}`, {
    env,
  });
  // The source map's address belongs to a bundler that isn't running, and would appear in every stack trace.
  writeFileSync(SCRIPTS, readFileSync(SCRIPTS, 'utf8').replace(/^\/\/# source\w+=.*$/gm, ''));
  writeFileSync(FINGERPRINT_FILE, wanted);
}

export default async function prepare(): Promise<void> {
  await nativeProject();
  await buildScripts();
}
