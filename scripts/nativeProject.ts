import { cpSync, existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { run } from './run';
import { EXPO_ENVIRONMENT, fingerprint } from './webBuild';

const FOLDER = '.cache/android';
const MARK = `${FOLDER}/.built-from`;
const LEFT_OUT = ['node_modules', '.git', '.cache', '.expo', 'dist', 'android', 'ios'];

/** Makes the native Android project from a copy, so that nothing of it lands here, unless the one at hand is fresh. */
export async function nativeProject(): Promise<string> {
  const wanted = fingerprint(['scripts/android']);
  if (existsSync(MARK) && readFileSync(MARK, 'utf8') === wanted) return FOLDER;
  const copy = mkdtempSync(join(tmpdir(), 'vontra-android-'));
  try {
    cpSync('.', copy, { recursive: true, filter: (path) => !LEFT_OUT.includes(path) });
    symlinkSync(resolve('node_modules'), join(copy, 'node_modules'));
    await run('npx expo prebuild -p android --no-install', { cwd: copy, env: EXPO_ENVIRONMENT });
    rmSync(FOLDER, { recursive: true, force: true });
    mkdirSync('.cache', { recursive: true });
    cpSync(join(copy, 'android'), FOLDER, { recursive: true });
    writeFileSync(MARK, wanted);
    return FOLDER;
  } finally {
    rmSync(copy, { recursive: true, force: true });
  }
}
