import { copy, type Tree, valueAt } from './tree';
import type { Key } from './types';

type Fields = { [name: string]: unknown };

const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Whether a page still holds what it has read. It may have added to that; an empty text is no value. */
function isAsRead(read: unknown, held: unknown): boolean {
  if (Array.isArray(read)) {
    const rows = Array.isArray(held) ? held : [];
    return read.length === rows.length && read.every((row, at) => isAsRead(row, rows[at]));
  }
  if (isFields(read)) return isFields(held) && Object.keys(read).every((name) => isAsRead(read[name], held[name]));
  return String(read ?? '') === String(held ?? '');
}

/**
 * What the server had when a page was read, and what it has taken from it since. Whatever the page holds otherwise is its
 * user's; the rest may be newer elsewhere by now.
 */
export class Known {
  private readonly answer: Fields;

  constructor(answer: unknown) {
    this.answer = (copy(answer) ?? {}) as Fields;
  }

  /** Whether the user has changed nothing there. */
  isAsRead(key: Key, held: unknown): boolean {
    return isAsRead(valueAt(this.answer, key), held);
  }

  isSame(newer: unknown): boolean {
    return isAsRead(this.answer, newer);
  }

  /** The server has taken these children of a record. */
  noteTaken(root: Key, children: Fields): void {
    let at = this.answer;
    for (const name of root.split('.')) {
      if (!isFields(at[name])) at[name] = {};
      at = at[name] as Fields;
    }
    Object.assign(at, copy(children));
  }

  /** Writes a newer answer into the page, but for what its user has changed. */
  bringUpToDate(store: Tree, newer: Fields, path = ''): void {
    for (const [name, value] of Object.entries(newer)) {
      const key = path ? `${path}.${name}` : name;
      if (isFields(value)) this.bringUpToDate(store, value, key);
      else if (this.isAsRead(key, store.get(key))) store.set(key, copy(value));
    }
  }
}
