import { readdirSync, readFileSync } from 'node:fs';
import * as language from 'graphql/language';
import { expect, it } from 'vitest';
import * as kept from './rxjs';

const NOT_IN_THE_APP = /\.test\.|__cjs|\btesting\b|\.d\.ts$/;

/** What the files of these folders import from a package, without types. */
const importedFrom = (name: string, folders: readonly string[]): string[] =>
  folders
    .flatMap((folder) =>
      readdirSync(folder, { recursive: true, encoding: 'utf8' })
        .filter((file) => /\.(js|tsx?)$/.test(file) && !NOT_IN_THE_APP.test(file))
        .map((file) => readFileSync(`${folder}/${file}`, 'utf8')),
    )
    .flatMap((text) => [...text.matchAll(new RegExp(`import \\{([^}]*)\\} from ['"]${name}['"]`, 'g'))])
    .flatMap(([, names = '']) => names.split(','))
    .map((one) => one.trim())
    .filter((one) => one && !one.startsWith('type '))
    .map((one) => one.split(' ')[0] ?? '');

// `metro.config.js` replaces the indexes of these packages by smaller ones, of which the types know nothing.
it.each([
  ['rxjs', kept, ['node_modules/@apollo/client', 'src']],
  ['graphql', language, ['src']],
])('the smaller index of %s has all that is imported from it', (name, index, folders) => {
  const imported = importedFrom(name, folders);
  expect(imported.length).toBeGreaterThan(5);
  expect(imported.filter((one) => !(one in index))).toEqual([]);
});
