import type { Key } from './types';

type Branch = { [name: string]: unknown };

const isBranch = (value: unknown): value is Branch => typeof value === 'object' && value !== null;
const isPosition = (segment: string | undefined) => segment !== undefined && /^\d+$/.test(segment);
export const isWithin = (path: Key, root: Key) => path === root || path.startsWith(`${root}.`);
export const lastSegment = (path: Key) => path.slice(path.lastIndexOf('.') + 1);
export const withoutLast = (path: Key) => path.slice(0, path.lastIndexOf('.'));

/** A deep copy. It includes the named children that a list may have besides its rows. */
export function copy<T>(value: T): T {
  if (!isBranch(value)) return value;
  const target: Branch = (Array.isArray(value) ? [] : {}) as Branch;
  for (const name of Object.keys(value)) target[name] = copy((value as Branch)[name]);
  return target as T;
}

/**
 * Values addressed by dotted path. A numeric segment is a position in a list. A list may have named children besides
 * its rows ("funds.0.isin" and "funds.status"). They are not sent with the list.
 */
export class Tree {
  private root: Branch = {};
  private readonly expected = new Set<Key>();
  private readonly listeners = new Map<Key, Set<() => void>>();

  /**
   * Undefined if there is no value. Everything below a null is null, and so is a node that was requested but is missing
   * in the response. A path into a list needs a position: "funds.isin" is undefined.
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
    this.notify(path);
  }

  private branch(at: Branch, segment: string, asList: boolean): Branch {
    const held = Object.hasOwn(at, segment) ? at[segment] : undefined;
    if (isBranch(held) && (Array.isArray(held) || !asList)) return held;
    // If a named child was set before the first row, the list is still a plain object.
    const made: Branch = (asList ? Object.assign([], isBranch(held) ? held : undefined) : {}) as Branch;
    at[segment] = made;
    return made;
  }

  /** If a row of a list is removed, the later rows move up. */
  remove(path: Key): void {
    const cut = path.lastIndexOf('.');
    const last = lastSegment(path);
    const parent = cut < 0 ? this.root : this.get(path.slice(0, cut));
    if (!isBranch(parent) || !Object.hasOwn(parent, last)) return;
    if (Array.isArray(parent) && isPosition(last)) parent.splice(Number(last), 1);
    else delete parent[last];
    this.notify(cut < 0 ? path : path.slice(0, cut));
  }

  /** Merges objects field by field. Lists and plain values are replaced. */
  merge(path: Key, value: unknown): void {
    const held = path ? this.get(path) : this.root;
    if (isBranch(value) && !Array.isArray(value) && isBranch(held)) {
      for (const name of Object.keys(value)) this.merge(path ? `${path}.${name}` : name, value[name]);
    } else if (value === null && isBranch(held) && !Array.isArray(held)) {
      // The server has no such record yet: keep the defaults of the canvas, and set the requested nodes to null.
      for (const node of this.expected) if (isWithin(node, path) && this.get(node) !== undefined) this.set(node, null);
    } else if (path) {
      this.set(path, value);
    }
  }

  /** Call it for requested nodes: they are then null instead of undefined if the response lacks them. */
  expect(nodes: Iterable<Key>): void {
    for (const node of nodes) this.expected.add(node);
  }

  clear(): void {
    this.root = {};
    this.expected.clear();
    this.notify('');
  }

  /** All values by the first segment of their path, not copied. */
  entries(): { [name: string]: unknown } {
    return { ...this.root };
  }

  /** Calls the listener when the value at the path, above it or below it changes. */
  subscribe(path: Key, listener: () => void): () => void {
    const listeners = this.listeners.get(path) ?? new Set();
    this.listeners.set(path, listeners.add(listener));
    return () => {
      listeners.delete(listener);
      if (listeners.size === 0 && this.listeners.get(path) === listeners) this.listeners.delete(path);
    };
  }

  private notify(path: Key): void {
    for (const [watched, listeners] of [...this.listeners]) {
      if (path && !isWithin(watched, path) && !isWithin(path, watched)) continue;
      for (const listener of [...listeners]) listener();
    }
  }
}
