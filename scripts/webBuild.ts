import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { hastenStart } from './hastenStart';
import { run } from './run';
import { spreadShared } from './spreadShared';

export const OUTPUT = 'dist';
const MARK = `${OUTPUT}/.built-from`;
const SINGLE_FILES = [
  'scripts/hastenStart.ts',
  'scripts/spreadShared.ts',
  'index.ts',
  'app.json',
  'package-lock.json',
  'metro.config.js',
  'babel.config.js',
];

/** Expo's command line, quiet about its own service. */
export const EXPO_ENVIRONMENT = { ...process.env, CI: '1', EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1' };

/** Changes with every file and build setting that the app is built from. */
export function fingerprint(further: string[] = []): string {
  const hash = createHash('sha256');
  const sources = ['src', ...further].flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((file) => /\.\w+$/.test(file) && !/\.test\.tsx?$/.test(file))
      .map((file) => `${folder}/${file}`),
  );
  for (const file of [...SINGLE_FILES, ...sources].sort()) {
    if (existsSync(file)) hash.update(file).update(readFileSync(file));
  }
  for (const [name, value] of Object.entries(process.env).sort()) {
    if (name.startsWith('EXPO_PUBLIC_')) hash.update(`${name}=${value}`);
  }
  return hash.digest('hex');
}

/** Makes the browser build unless the one at hand is made from these very sources. */
export async function buildWhenStale(): Promise<void> {
  const wanted = fingerprint();
  if (existsSync(MARK) && readFileSync(MARK, 'utf8') === wanted) return;
  console.log('Building the app for the browser …');
  mkdirSync('.cache', { recursive: true });
  const fresh = `.cache/web-${process.pid}`;
  await run(`npx expo export -p web --source-maps --output-dir ${fresh}`, { env: EXPO_ENVIRONMENT });
  spreadShared(fresh);
  hastenStart(fresh);
  writeFileSync(`${fresh}/.built-from`, wanted);
  rmSync(OUTPUT, { recursive: true, force: true });
  renameSync(fresh, OUTPUT);
}
