import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

/**
 * The bundler puts whatever two lazily loaded screens share into one file that everybody loads at the start, so the
 * first download would grow with every screen. This gives each screen's file a copy of what it needs of that file and
 * leaves in it only what the start needs. A module that is defined twice counts once. It can go when the bundler
 * splits its shared file by itself.
 */

interface Module {
  id: string;
  code: string;
  /** Modules that must be there when it runs; those that it loads later come with files of their own. */
  needs: string[];
}

const MODULE_START = /^(?=__d\(function)/m;
/** Number of the module and the list of those it uses, which may hold the addresses of those that it loads later. */
const MODULE_END = /,(\d+),(\[[\d,]*\]|\{[^{}]*(?:\{[^{}]*\})?[^{}]*\})\);?$/;
/** What runs once all modules are there, and where the source map is. */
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
    // Before the trailer, so that the source map of the file's own code still fits.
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
