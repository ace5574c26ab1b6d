import { readdirSync, readFileSync } from 'node:fs';
import { join, normalize } from 'node:path';

const SHARED = ['images', 'names', 'platform', 'services', 'api', 'app', 'ui'];
const FEATURES = [
  'auth',
  'workflow',
  'filing',
  'invest',
  'onboarding',
  'kyc',
  'bank',
  'funds',
  'home',
  'mutualFunds',
  'infoScreens',
  'packs',
  'imports',
  'portfolio',
  'virtual',
  'tax',
  'account',
];

/** A folder of `src` may only import from folders before it. A folder that is not listed counts as a new feature. */
const LAYERS = [...SHARED, ...FEATURES, 'a new feature', 'shell'];

const layerOf = (folder: string) => {
  const found = LAYERS.indexOf(folder);
  return found < 0 ? LAYERS.indexOf('a new feature') : found;
};

/** Finds static and lazy imports. */
const IMPORT = /(?:from|import)\s*\(?\s*'([^']+)'/g;

/** The folder of `src` that is imported, if it is one. */
function target(file: string, name: string): string | undefined {
  if (name.startsWith('@/')) return name.split('/')[1];
  if (!name.startsWith('.')) return undefined;
  return normalize(join(file, '..', name)).split('/')[0];
}

/** Imports that break the order, as "file imports folder". `files` are paths below `src` with their text. */
export function wrongImports(files: Iterable<readonly [path: string, text: string]>): string[] {
  const found: string[] = [];
  for (const [path, text] of files) {
    const own = path.split('/')[0]!;
    for (const [, name] of text.matchAll(IMPORT)) {
      const other = target(path, name!);
      if (other && layerOf(other) > layerOf(own)) found.push(`${path} imports ${other}`);
    }
  }
  return found;
}

export function* sources(): Generator<readonly [string, string]> {
  for (const file of readdirSync('src', { recursive: true, encoding: 'utf8' })) {
    // Generated files at the top list the documents of all features.
    if (/\/.*(?<!generated)\.tsx?$/.test(file)) yield [file, readFileSync(join('src', file), 'utf8')];
  }
}
