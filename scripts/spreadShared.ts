import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

/**
 * The bundler puts all modules that two screens share into one file, which loads at the start, so the first download
 * would grow with every screen. This copies those modules into the files of the screens that need them, and leaves only
 * what the start needs in the shared file. A module that is defined twice runs once. This step can go when the bundler
 * splits its shared file itself.
 */

interface Module {
  id: string;
  code: string;
  /** Modules that must be loaded before it runs. Lazily imported modules have files of their own. */
  needs: string[];
}

const MODULE_START = /^(?=__d\(function)/m;
/** The module's id and the ids that it imports, with the file names of the lazy ones. */
const MODULE_END = /,(\d+),(\[[\d,]*\]|\{[^{}]*(?:\{[^{}]*\})?[^{}]*\})\);?$/;
/** The call that starts the app, or the address of the source map. */
const TRAILER = /^(?:__r\(|\/\/# sourceMappingURL=)[\s\S]*$/m;

function readModules(code: string): Module[] {
  const parts = code.replace(TRAILER, '').split(MODULE_START);
  return parts
    .filter((part) => part.startsWith('__d('))
    .map((part) => {
      const text = part.trimEnd();
      const [, id, list] = MODULE_END.exec(text) ?? [];
      if (!id || !list) throw new Error(`A module of the browser build has an unknown form: …${text.slice(-80)}`);
      const loadedLater = /"?paths"?:\{[^}]*\}/.exec(list)?.[0] ?? '';
      const later = [...loadedLater.matchAll(/"?(\d+)"?:"/g)].map((match) => match[1]);
      const all = list.startsWith('[')
        ? list.slice(1, -1).split(',')
        : [...list.replace(loadedLater, '').matchAll(/:(\d+)/g)].map((match) => match[1] ?? '');
      return { id, code: text, needs: all.filter((need) => need && !later.includes(need)) };
    });
}

function neededOf(shared: Map<string, Module>, modules: Module[]): Module[] {
  const found = new Set<Module>();
  const visit = (module: Module) => {
    for (const need of module.needs) {
      const next = shared.get(need);
      if (!next || found.has(next)) continue;
      found.add(next);
      visit(next);
    }
  };
  modules.forEach(visit);
  return [...found];
}

export function spreadShared(build: string): void {
  const folder = `${build}/_expo/static/js/web`;
  const page = readFileSync(`${build}/index.html`, 'utf8');
  const files = readdirSync(folder).filter((file) => file.endsWith('.js'));
  const common = files.find((file) => file.startsWith('__common-'));
  if (!common) throw new Error('The browser build has no shared file; if the bundler splits it now, this step can go.');
  const commonModules = readModules(readFileSync(`${folder}/${common}`, 'utf8'));
  const shared = new Map(commonModules.map((module) => [module.id, module]));
  const atStart: Module[] = [];

  for (const file of files.filter((name) => !name.startsWith('__'))) {
    const code = readFileSync(`${folder}/${file}`, 'utf8');
    const needed = neededOf(shared, readModules(code));
    if (page.includes(file)) atStart.push(...needed);
    // Inserted before the trailer, so that the source map of the file's own code still fits.
    else if (needed.length > 0) {
      const copies = `${needed.map((module) => module.code).join('\n')}\n`;
      writeFileSync(
        `${folder}/${file}`,
        TRAILER.test(code) ? code.replace(TRAILER, (end) => copies + end) : code + copies,
      );
    }
  }

  writeFileSync(`${folder}/${common}`, atStart.map((module) => module.code).join('\n'));
  const map = JSON.parse(readFileSync(`${folder}/${common}.map`, 'utf8')) as { sources: string[] };
  const sources = map.sources.filter((_, index) => atStart.includes(commonModules[index] as Module));
  writeFileSync(`${folder}/${common}.map`, JSON.stringify({ version: 3, sources, names: [], mappings: '' }));
}
