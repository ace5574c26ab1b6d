import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/** A native module, as the sources of its package declare it. */
export interface NativeModule {
  /** Fewest and most arguments of each function, without the promise that the bridge adds. */
  functions: Map<string, [number, number]>;
  /** Classes of an Expo module, with their functions and properties. */
  classes: Map<string, { functions: Map<string, [number, number]>; properties: Set<string> }>;
  expo: boolean;
}

const emptyModule = (expo: boolean): NativeModule => ({ functions: new Map(), classes: new Map(), expo });

/** Splits a list at the commas that are outside all brackets. */
function parts(list: string): string[] {
  const found: string[] = [];
  let depth = 0;
  let part = '';
  for (const [index, sign] of [...list].entries()) {
    if ('([{<'.includes(sign)) depth += 1;
    if (')]}'.includes(sign) || (sign === '>' && !'-='.includes(list[index - 1] ?? ''))) depth -= 1;
    if (sign === ',' && depth === 0) {
      found.push(part);
      part = '';
    } else part += sign;
  }
  return [...found, part].map((text) => text.trim()).filter(Boolean);
}

/** The text between the bracket at `from` and its closing bracket. */
function inBrackets(text: string, from: number): string {
  let depth = 0;
  for (let at = from; at < text.length; at += 1) {
    if ('([{'.includes(text[at]!)) depth += 1;
    if (')]}'.includes(text[at]!)) depth -= 1;
    if (depth === 0) return text.slice(from + 1, at);
  }
  return '';
}

const withoutComments = (text: string) => text.replace(/\/\*[\s\S]*?\*\//g, '').replace(/(^|\s)\/\/.*$/gm, '$1');

/** The older bridge: functions marked with @ReactMethod in a class that names itself. */
function readMarked(text: string, modules: Map<string, NativeModule>): void {
  if (!text.includes('@ReactMethod')) return;
  const named =
    /getName\(\)[^{=]*(?:\{\s*return|=)\s*"?(\w+)"?/.exec(text)?.[1] ??
    /override val name[^=]*=\s*"?(\w+)"?/.exec(text)?.[1] ??
    /@ReactModule\(name\s*=\s*(?:\w+\.)*"?(\w+)"?/.exec(text)?.[1];
  if (!named) return;
  const name = new RegExp(`\\b${named}\\b[^=\\n]*=\\s*"(\\w+)"`).exec(text)?.[1] ?? named;
  const module = modules.get(name) ?? emptyModule(false);
  modules.set(name, module);
  for (const { index } of text.matchAll(/@ReactMethod/g)) {
    const rest = text.slice(index);
    const declared = /(?:fun|\bvoid|\b[A-Z]\w*(?:<[^>]*>)?|\bboolean|\bdouble|\bint)\s+(\w+)\s*\(/.exec(
      rest.replace(/@ReactMethod(\([^)]*\))?/, (mark) => ' '.repeat(mark.length)),
    );
    if (!declared) continue;
    const list = parts(inBrackets(rest, declared.index + declared[0].length - 1));
    const count = list.filter((part) => !/\bPromise\b/.test(part)).length;
    module.functions.set(declared[1]!, [count, count]);
  }
}

/** The newer bridge: the package's scripts declare an interface, which the native class implements. */
function readSpecified(text: string, modules: Map<string, NativeModule>): void {
  const name = /TurboModuleRegistry\s*\.\s*get(?:Enforcing)?\s*(?:<[^(]*>)?\s*\(\s*['"](\w+)['"]/.exec(text)?.[1];
  const head = /interface Spec extends [^{]*/.exec(text);
  if (!name || !head) return;
  const module = modules.get(name) ?? emptyModule(false);
  modules.set(name, module);
  const body = inBrackets(text, head.index + head[0].length);
  for (const match of body.matchAll(/^\s*(?:readonly |\+)?(\w+)\??\s*:?\s*(?:\?\s*)?\(/gm)) {
    const list = parts(inBrackets(body, match.index + match[0].length - 1));
    const optional = list.filter((part) => /^\w+\?\s*:|:\s*\?/.test(part)).length;
    module.functions.set(match[1]!, [list.length - optional, list.length]);
  }
}

/** Expo's modules describe themselves: `AsyncFunction("name") { argument: Type -> … }`. */
function readExpo(text: string, modules: Map<string, NativeModule>): void {
  const name = /\bName\("(\w+)"\)/.exec(text)?.[1];
  if (!name) return;
  const module = modules.get(name) ?? emptyModule(true);
  modules.set(name, module);
  const classes = [...text.matchAll(/\bClass(?:<(\w+)>)?\((?:"(\w+)"(?:,\s*)?)?(?:(\w+)::class)?/g)].map((match) => ({
    name: match[2] ?? match[3] ?? match[1]!,
    from: match.index,
    to: match.index + match[0].length + inBrackets(text, text.indexOf('{', match.index)).length,
  }));
  const owner = (at: number) => {
    const inside = classes.find(({ from, to }) => at > from && at < to);
    if (!inside) return null;
    const known = module.classes.get(inside.name) ?? { functions: new Map(), properties: new Set<string>() };
    module.classes.set(inside.name, known);
    return known;
  };
  const declared =
    /\b(Async|Static|StaticAsync)?(Function|Property)(?:<[^(]*>)?\("(\w+)"\)\s*(?:Coroutine\s*)?\{([^\n]*)/g;
  for (const { index, 2: kind, 3: member, 4: line } of text.matchAll(declared)) {
    const holder = owner(index);
    if (kind === 'Property') {
      holder?.properties.add(member!);
      continue;
    }
    const list = line!.includes('->') ? parts(line!.split('->')[0]!) : [];
    const given = list.filter((part) => !/:\s*Promise\b/.test(part)).slice(holder ? 1 : 0);
    const needed = given.filter((part) => !/\?$/.test(part)).length;
    (holder ?? module).functions.set(member!, [needed, given.length]);
  }
}

const NATIVE_SOURCES = ['android/src/main', 'ReactAndroid/src/main'];
const SCRIPT_SOURCES = ['src', 'js', 'lib', 'specs', 'codegenSpecs', 'dist/src'];

function filesBelow(folder: string, name: RegExp): string[] {
  if (!existsSync(folder)) return [];
  const found = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  return found.filter((file) => name.test(file)).map((file) => join(folder, file));
}

/** Packages with native code, also those installed inside other packages. */
export function nativePackages(folder: string): string[] {
  if (!existsSync(folder)) return [];
  return readdirSync(folder).flatMap((name) => {
    const home = join(folder, name);
    if (name.startsWith('@')) return nativePackages(home);
    const inner = nativePackages(join(home, 'node_modules'));
    return NATIVE_SOURCES.some((sources) => existsSync(join(home, sources))) ? [home, ...inner] : inner;
  });
}

/** Reads the native modules of all installed packages. */
export function readNativeCode(root = 'node_modules'): Map<string, NativeModule> {
  const modules = new Map<string, NativeModule>();
  const read = (file: string) => withoutComments(readFileSync(file, 'utf8'));
  for (const home of nativePackages(root)) {
    for (const file of NATIVE_SOURCES.flatMap((sources) => filesBelow(join(home, sources), /\.(kt|java)$/))) {
      const text = read(file);
      readMarked(text, modules);
      readExpo(text, modules);
    }
    for (const file of SCRIPT_SOURCES.flatMap((sources) =>
      filesBelow(join(home, sources), /Native[^/]*(?<!IOS)\.(ts|tsx|js)$/),
    )) {
      readSpecified(read(file), modules);
    }
  }
  return modules;
}
