import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { nativeProject } from '../scripts/nativeProject';
import { run } from '../scripts/run';
import { EXPO_ENVIRONMENT, fingerprint } from '../scripts/webBuild';
import { SANDBOX_OF_PHONES } from './device';

const FOLDER = '.cache/phone';
export const SCRIPTS = `${FOLDER}/app.js`;
const MARK = `${FOLDER}/.built-from`;

/** With a key, links come by way of the attribution service as well. */
const SETTINGS = { EXPO_PUBLIC_SANDBOX: SANDBOX_OF_PHONES, EXPO_PUBLIC_BRANCH_KEY: 'played' };

/** Bundles the app for Android, unless the bundle at hand is made from these very sources. */
async function buildScripts(): Promise<void> {
  const env = { ...EXPO_ENVIRONMENT, ...SETTINGS };
  const wanted = `${fingerprint()} ${JSON.stringify(SETTINGS)}`;
  if (existsSync(MARK) && readFileSync(MARK, 'utf8') === wanted) return;
  mkdirSync(FOLDER, { recursive: true });
  const output = `--bundle-output ${SCRIPTS} --assets-dest ${FOLDER}/pictures`;
  // Readable scripts say where they failed.
  await run(`npx expo export:embed --platform android --dev false --minify false --entry-file index.ts ${output}`, {
    env,
  });
  // An address of the bundler that nobody serves would stand in every error.
  writeFileSync(SCRIPTS, readFileSync(SCRIPTS, 'utf8').replace(/^\/\/# source\w+=.*$/gm, ''));
  writeFileSync(MARK, wanted);
}

export default async function prepare(): Promise<void> {
  await nativeProject();
  await buildScripts();
}
