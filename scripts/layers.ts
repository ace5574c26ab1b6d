import { readdirSync, readFileSync } from 'node:fs';
import { join, normalize } from 'node:path';

const GROUND = ['images', 'names', 'platform', 'services', 'api', 'app', 'ui'];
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

/** Each folder of `src` may import what stands before it. Any other folder is a new feature. */
const LAYERS = [...GROUND, ...FEATURES, 'a new feature', 'shell'];

const layerOf = (folder: string) => {
  const found = LAYERS.indexOf(folder);
  return found < 0 ? LAYERS.indexOf('a new feature') : found;
};

/** Static and lazy imports alike. */
const IMPORT = /(?:from|import)\s*\(?\s*'([^']+)'/g;

/** Folder of `src` that a file's import leads to, if it leads to one. */
function target(file: string, name: string): string | undefined {
  if (name.startsWith('@/')) return name.split('/')[1];
  if (!name.startsWith('.')) return undefined;
  return normalize(join(file, '..', name)).split('/')[0];
}

/** Imports against the order, as "file imports folder". `files` are paths below `src` with their text. */
export function againstTheOrder(files: Iterable<readonly [path: string, text: string]>): string[] {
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
    // Generated lists name what all features ask of the server.
    if (/\/.*(?<!generated)\.tsx?$/.test(file)) yield [file, readFileSync(join('src', file), 'utf8')];
  }
}
