import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { run } from '../scripts/run';
import { EXPO_ENVIRONMENT, fingerprint } from '../scripts/webBuild';

const FOLDER = '.cache/phone';
export const SCRIPTS = `${FOLDER}/app.js`;
const MARK = `${FOLDER}/.built-from`;

/** Bundles the app for Android, unless the bundle at hand is made from these very sources. */
export default async function buildScripts(): Promise<void> {
  const wanted = fingerprint();
  if (existsSync(MARK) && readFileSync(MARK, 'utf8') === wanted) return;
  mkdirSync(FOLDER, { recursive: true });
  const output = `--bundle-output ${SCRIPTS} --assets-dest ${FOLDER}/pictures`;
  // Readable scripts say where they failed.
  await run(`npx expo export:embed --platform android --dev false --minify false --entry-file index.ts ${output}`, {
    env: EXPO_ENVIRONMENT,
  });
  // An address of the bundler that nobody serves would stand in every error.
  writeFileSync(SCRIPTS, readFileSync(SCRIPTS, 'utf8').replace(/^\/\/# source\w+=.*$/gm, ''));
  writeFileSync(MARK, wanted);
}
