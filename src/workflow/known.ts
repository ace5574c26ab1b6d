import { copy, type Tree, valueAt } from './tree';
import type { Key } from './types';

type Fields = { [name: string]: unknown };

const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Whether a page still holds what it has read. It may have added to that; an empty text is no value. */
export function isAsRead(read: unknown, held: unknown): boolean {
  if (Array.isArray(read)) {
    const rows = Array.isArray(held) ? held : [];
    return read.length === rows.length && read.every((row, at) => isAsRead(row, rows[at]));
  }
  if (isFields(read)) return isFields(held) && Object.keys(read).every((name) => isAsRead(read[name], held[name]));
  return String(read ?? '') === String(held ?? '');
}

/** The rows that have no match among the others; each of these matches once. */
function unmatched(rows: unknown[], others: unknown[], isMatch: (row: unknown, other: unknown) => boolean): unknown[] {
  const left = [...others];
  return rows.filter((row) => {
    const at = left.findIndex((other) => isMatch(row, other));
    if (at >= 0) left.splice(at, 1);
    return at < 0;
  });
}

/**
 * A list that was changed here and elsewhere. Its rows have no names: what came in elsewhere follows the page's own, so
 * that these stay in their places.
 */
function joinRows(read: unknown[], held: unknown[], newer: unknown[]): unknown[] {
  if (newer.length < read.length) {
    const gone = unmatched(read, newer, isAsRead);
    return unmatched(held, gone, (row, other) => isAsRead(other, row));
  }
  const isUntouched = (row: unknown, at: number) =>
    held.length >= read.length && at < read.length && isAsRead(read[at], row);
  const rows = held.map((row, at) => (isUntouched(row, at) ? newer[at] : row));
  // An own row may have arrived although its answer did not.
  return [...rows, ...unmatched(newer.slice(read.length), held.slice(read.length), isAsRead)];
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

  has(key: Key): boolean {
    return (valueAt(this.answer, key) ?? null) !== null;
  }

  /** For what is sent later: what the page reads meanwhile changes nothing of it. */
  asOfNow(): Known {
    return new Known(this.answer);
  }

  /** A list as the page holds it, with what has come into it elsewhere. */
  joined(key: Key, held: unknown[], newer: unknown): unknown[] {
    const read = valueAt(this.answer, key);
    return copy(joinRows(Array.isArray(read) ? read : [], held, Array.isArray(newer) ? newer : []));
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
      const held = store.get(key);
      if (isFields(value)) this.bringUpToDate(store, value, key);
      else if (this.isAsRead(key, held)) store.set(key, copy(value));
      else if (Array.isArray(value) && Array.isArray(held)) store.set(key, this.joined(key, held, value));
    }
  }
}
