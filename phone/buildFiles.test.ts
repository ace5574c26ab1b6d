import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { nativePackages } from './nativeCode';

/** Calls in older build files that current build tools no longer know. */
const GONE = [
  /^\s*jcenter\(\)/m,
  /apply plugin: ['"]maven['"]/,
  /^\s*compile\s+['"(]/m,
  /\bsourceCompatibility\s*=\s*1\.[67]\b/,
];

it('no package uses a feature that the build tools have dropped', () => {
  const files = nativePackages('node_modules')
    .flatMap((home) => ['build.gradle', 'build.gradle.kts'].map((name) => join(home, 'android', name)))
    .filter(existsSync);
  expect(files.length).toBeGreaterThan(20);
  expect(files.filter((file) => GONE.some((call) => call.test(readFileSync(file, 'utf8'))))).toEqual([]);
});

it('the build removes the line with which a package would log one-time codes', () => {
  const rule = readFileSync('.cache/android/build.gradle', 'utf8');
  const [, file, line] = /module\.file\('(.+)'\)\n.*replace\('(.+)', ''\)/.exec(rule)!;
  const reader = readFileSync(join('node_modules/react-native-otp-verify/android', file!), 'utf8');
  expect(reader.replace(line!, '')).not.toMatch(/Log\..*message/);
});
