import { cpSync, existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { run } from './run';
import { EXPO_ENVIRONMENT, fingerprint } from './webBuild';

const FOLDER = '.cache/android';
const FINGERPRINT_FILE = `${FOLDER}/.built-from`;
const NOT_COPIED = ['node_modules', '.git', '.cache', '.expo', 'dist', 'android', 'ios'];

/** Generates the native Android project from a copy of the repository, unless its sources are unchanged. */
export async function nativeProject(): Promise<string> {
  const wanted = fingerprint(['scripts/android']);
  if (existsSync(FINGERPRINT_FILE) && readFileSync(FINGERPRINT_FILE, 'utf8') === wanted) return FOLDER;
  const copy = mkdtempSync(join(tmpdir(), 'vontra-android-'));
  try {
    cpSync('.', copy, { recursive: true, filter: (path) => !NOT_COPIED.includes(path) });
    symlinkSync(resolve('node_modules'), join(copy, 'node_modules'));
    await run('npx expo prebuild -p android --no-install', { cwd: copy, env: EXPO_ENVIRONMENT });
    rmSync(FOLDER, { recursive: true, force: true });
    mkdirSync('.cache', { recursive: true });
    cpSync(join(copy, 'android'), FOLDER, { recursive: true });
    writeFileSync(FINGERPRINT_FILE, wanted);
    return FOLDER;
  } finally {
    rmSync(copy, { recursive: true, force: true });
  }
}
