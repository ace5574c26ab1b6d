import type { Key } from './types';

type Branch = { [name: string]: unknown };

const isBranch = (value: unknown): value is Branch => typeof value === 'object' && value !== null;
const isPosition = (segment: string | undefined) => segment !== undefined && /^\d+$/.test(segment);
export const isWithin = (path: Key, root: Key) => path === root || path.startsWith(`${root}.`);
export const lastSegment = (path: Key) => path.slice(path.lastIndexOf('.') + 1);
export const withoutLast = (path: Key) => path.slice(0, path.lastIndexOf('.'));

/** Copies records and lists, and also the named children that a list may carry beside its rows. */
export function copy<T>(value: T): T {
  if (!isBranch(value)) return value;
  const target: Branch = (Array.isArray(value) ? [] : {}) as Branch;
  for (const name of Object.keys(value)) target[name] = copy((value as Branch)[name]);
  return target as T;
}

/** What an answer says at a path. */
export const valueAt = (answer: unknown, path: Key): unknown =>
  path.split('.').reduce((at, name) => (isBranch(at) ? at[name] : undefined), answer);

/**
 * Values addressed by dotted path; a numeric segment is a position in a list. A list may carry named children
 * beside its rows ("funds.0.isin" and "funds.status"); they never leave with the list.
 */
export class Tree {
  private root: Branch = {};
  private readonly expected = new Set<Key>();
  private readonly listeners = new Map<Key, Set<() => void>>();

  /**
   * Undefined when nothing is held. Whatever lies below a null is null, and so is a node that was asked for and
   * not answered. A list holds no fields of its rows: only a row can say which one is meant.
   */
  get(path: Key): unknown {
    let at: unknown = this.root;
    for (const segment of path.split('.')) {
      if (at === null) return null;
      if (!isBranch(at) || !Object.hasOwn(at, segment)) {
        return this.expected.has(path) && !Array.isArray(at) ? null : undefined;
      }
      at = at[segment];
    }
    return at;
  }

  set(path: Key, value: unknown): void {
    const segments = path.split('.');
    if (segments.includes('__proto__')) return;
    const last = segments.pop() as string;
    let at = this.root;
    segments.forEach((segment, depth) => {
      at = this.branch(at, segment, isPosition(segments[depth + 1] ?? last));
    });
    at[last] = value;
    this.tell(path);
  }

  private branch(at: Branch, segment: string, asList: boolean): Branch {
    const held = Object.hasOwn(at, segment) ? at[segment] : undefined;
    if (isBranch(held) && (Array.isArray(held) || !asList)) return held;
    // A list whose named child came first turns into a list with its first row.
    const made: Branch = (asList ? Object.assign([], isBranch(held) ? held : undefined) : {}) as Branch;
    at[segment] = made;
    return made;
  }

  /** Removing a position closes the gap. */
  remove(path: Key): void {
    const cut = path.lastIndexOf('.');
    const last = lastSegment(path);
    const parent = cut < 0 ? this.root : this.get(path.slice(0, cut));
    if (!isBranch(parent) || !Object.hasOwn(parent, last)) return;
    if (Array.isArray(parent) && isPosition(last)) parent.splice(Number(last), 1);
    else delete parent[last];
    this.tell(cut < 0 ? path : path.slice(0, cut));
  }

  /** Lays records over what is held; lists and plain values replace it. */
  merge(path: Key, value: unknown): void {
    const held = path ? this.get(path) : this.root;
    if (isBranch(value) && !Array.isArray(value) && isBranch(held)) {
      for (const name of Object.keys(value)) this.merge(path ? `${path}.${name}` : name, value[name]);
    } else if (value === null && isBranch(held) && !Array.isArray(held)) {
      // No record yet: what the canvas prepared below it stays, what was asked for is empty.
      for (const node of this.expected) if (isWithin(node, path) && this.get(node) !== undefined) this.set(node, null);
    } else if (path) {
      this.set(path, value);
    }
  }

  /** From now on these nodes hold a value, null when nothing else does. */
  expect(nodes: Iterable<Key>): void {
    for (const node of nodes) this.expected.add(node);
  }

  clear(): void {
    this.root = {};
    this.expected.clear();
    this.tell('');
  }

  /** The values themselves, by their first segment. */
  entries(): { [name: string]: unknown } {
    return { ...this.root };
  }

  /** Calls back when the value at the path, above it or below it changes. */
  subscribe(path: Key, listener: () => void): () => void {
    const own = this.listeners.get(path) ?? new Set();
    this.listeners.set(path, own.add(listener));
    return () => {
      own.delete(listener);
      if (own.size === 0 && this.listeners.get(path) === own) this.listeners.delete(path);
    };
  }

  private tell(path: Key): void {
    for (const [watched, listeners] of [...this.listeners]) {
      if (path && !isWithin(watched, path) && !isWithin(path, watched)) continue;
      for (const listener of [...listeners]) listener();
    }
  }
}
