import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { preloadFonts } from './preloadFonts';
import { run } from './run';
import { spreadShared } from './spreadShared';

export const OUTPUT = 'dist';
const FINGERPRINT_FILE = `${OUTPUT}/.built-from`;
const SINGLE_FILES = [
  'scripts/preloadFonts.ts',
  'scripts/spreadShared.ts',
  'index.ts',
  'app.json',
  'package-lock.json',
  'metro.config.js',
  'babel.config.js',
  // Expo also reads build settings from these files.
  '.env',
  '.env.local',
  '.env.production',
  '.env.production.local',
];

/** Keeps Expo's command line from contacting Expo's own service. */
export const EXPO_ENVIRONMENT = { ...process.env, CI: '1', EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1' };

/** A hash of all files and build settings that the app is built from. */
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

/** Makes the browser build, unless the existing one was made from the same sources. */
export async function buildWhenStale(): Promise<void> {
  const wanted = fingerprint();
  if (existsSync(FINGERPRINT_FILE) && readFileSync(FINGERPRINT_FILE, 'utf8') === wanted) return;
  console.log('Building the app for the browser …');
  mkdirSync('.cache', { recursive: true });
  const fresh = `.cache/web-${process.pid}`;
  await run(`npx expo export -p web --source-maps --output-dir ${fresh}`, { env: EXPO_ENVIRONMENT });
  spreadShared(fresh);
  preloadFonts(fresh);
  writeFileSync(`${fresh}/.built-from`, wanted);
  rmSync(OUTPUT, { recursive: true, force: true });
  renameSync(fresh, OUTPUT);
}
