import { readdirSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import * as kept from './rxjs';

const FOLDERS = ['node_modules/@apollo/client', 'src'];
const NOT_IN_THE_APP = /\.test\.|__cjs|\btesting\b|\.d\.ts$/;

it('exports all that Apollo and our links import from rxjs', () => {
  const files = FOLDERS.flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((file) => /\.(js|tsx?)$/.test(file) && !NOT_IN_THE_APP.test(file))
      .map((file) => `${folder}/${file}`),
  );
  const asked = files.flatMap((file) =>
    [...readFileSync(file, 'utf8').matchAll(/import \{([^}]*)\} from ['"]rxjs['"]/g)].flatMap(([, names = '']) =>
      names.split(',').flatMap((name) => name.trim().split(' ')[0] || []),
    ),
  );
  expect(asked.length).toBeGreaterThan(10);
  expect(asked.filter((name) => !(name in kept))).toEqual([]);
});
