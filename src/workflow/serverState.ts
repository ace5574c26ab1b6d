import { valueAt } from '@/services/valueAt';
import { copy, type Tree } from './tree';
import type { Key } from './types';

type Fields = { [name: string]: unknown };

const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const rowsOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

/** The fields that the server knows. Those that a page adds to a row for its own use begin with "$". */
const namesOf = (row: Fields): string[] => Object.keys(row).filter((name) => !name.startsWith('$'));

/** Whether two values are the same. `held` may have more fields, and an empty text equals a missing value. */
export function isSameValue(read: unknown, held: unknown): boolean {
  if (Array.isArray(read)) {
    const rows = rowsOf(held);
    return read.length === rows.length && read.every((row, at) => isSameValue(row, rows[at]));
  }
  if (isFields(read)) return isFields(held) && namesOf(read).every((name) => isSameValue(read[name], held[name]));
  return String(read ?? '') === String(held ?? '');
}

/** For rows: neither has more fields. A saved row lacks those that the user left blank, and may fill in later. */
const isEqual = (one: unknown, other: unknown): boolean => isSameValue(one, other) && isSameValue(other, one);

/** The rows without an equal one in `others`. Each of the others matches at most one row. */
function unmatched(rows: unknown[], others: unknown[]): unknown[] {
  const left = [...others];
  return rows.filter((row) => {
    const at = left.findIndex((other) => isEqual(row, other));
    if (at >= 0) left.splice(at, 1);
    return at < 0;
  });
}

/** For each row on the page, its index in the list that was read; undefined for rows that the user has added. */
function originsOf(read: unknown[], held: unknown[]): (number | undefined)[] {
  if (held.length >= read.length) return held.map((_, at) => (at < read.length ? at : undefined));
  // The user has removed rows. The remaining ones are still in the same order.
  let next = 0;
  return held.map((row) => {
    const at = read.findIndex((former, place) => place >= next && isEqual(former, row));
    if (at < 0) return undefined;
    next = at + 1;
    return at;
  });
}

const isFilledRow = (row: unknown): boolean => !isFields(row) || namesOf(row).some((name) => String(row[name] ?? ''));

/** A sent value as the server stores it: without blank rows. */
const storedFrom = <T>(sent: T): T => copy(Array.isArray(sent) ? (sent.filter(isFilledRow) as T) : sent);

/** Whether two rows are the same record: at least half of the filled fields are equal. */
function isSameRow(read: Fields, newer: Fields): boolean {
  const filled = namesOf(read).filter((name) => String(read[name] ?? ''));
  return 2 * filled.filter((name) => isSameValue(read[name], newer[name])).length >= filled.length;
}

/** Three-way merge of a row: fields that only changed on the server are taken from there. */
function mergeFields(read: unknown, held: unknown, newer: unknown): unknown {
  if (!isFields(read) || !isFields(held) || !isFields(newer) || !isSameRow(read, newer))
    return isEqual(read, held) ? newer : held;
  const untouched = Object.keys(newer).filter((name) => isSameValue(read[name], held[name]));
  return { ...held, ...Object.fromEntries(untouched.map((name) => [name, newer[name]])) };
}

/**
 * Three-way merge of a list. The rows have no ids, so they are matched by position and content. Rows that were added
 * elsewhere are appended.
 */
function mergeRows(read: unknown[], held: unknown[], newer: unknown[]): unknown[] {
  if (newer.length < read.length) return unmatched(held, unmatched(read, newer));
  const origins = originsOf(read, held);
  const rows = held.map((row, at) => {
    const origin = origins[at];
    return origin === undefined ? row : mergeFields(read[origin], row, newer[origin]);
  });
  // If a save got no response, the server may have its rows already: they must not be added twice.
  return [...rows, ...unmatched(newer.slice(read.length), held.slice(read.length))];
}

/**
 * The server's data as a page last read or saved it. Where the page differs from it, the user has changed something;
 * all the rest may be updated from the server.
 */
export class ServerState {
  private readonly answer: Fields;

  constructor(
    answer: unknown,
    /** Lists that were sent without getting a response, the newest first. */
    private readonly unacknowledged = new Map<Key, unknown[][]>(),
  ) {
    this.answer = (copy(answer) ?? {}) as Fields;
  }

  /** Whether the user has not changed this value. */
  isUnchanged(key: Key, held: unknown): boolean {
    const read = valueAt(this.answer, key);
    return Array.isArray(held) ? isEqual(read, held) : isSameValue(read, held);
  }

  /** A copy for a save that is sent later, independent of what the page reads meanwhile. */
  snapshot(): ServerState {
    return this.withAnswer(this.answer);
  }

  withAnswer(answer: unknown): ServerState {
    return new ServerState(answer, this.unacknowledged);
  }

  /** The page's list, merged with the server's newer one. */
  merged(key: Key, held: unknown[], newer: unknown): unknown[] {
    const rows = rowsOf(newer);
    return copy(mergeRows(this.baseOf(key, rows), held, rows));
  }

  /** The common base for the merge: the list that was read, or one that was sent without a response but was stored. */
  private baseOf(key: Key, newer: unknown[]): unknown[] {
    const read = rowsOf(valueAt(this.answer, key));
    const hasArrived = (sent: unknown[]) => {
      const others = unmatched(newer, sent);
      const isStillThere = (removed: unknown) => others.some((other) => isEqual(other, removed));
      return !unmatched(sent, newer).length && !unmatched(read, sent).some(isStillThere);
    };
    return this.unacknowledged.get(key)?.find(hasArrived) ?? read;
  }

  isSame(newer: unknown): boolean {
    return isSameValue(this.answer, newer);
  }

  /** Whether `newer`, or a part of it, was changed elsewhere since, to something else than what is to be saved now. */
  hasConflict(key: Key, sent: unknown, newer: unknown): boolean {
    if (isFields(newer))
      return Object.keys(newer).some((name) => this.hasConflict(`${key}.${name}`, valueAt(sent, name), newer[name]));
    // A single value, or the rows of a list.
    const known = [valueAt(this.answer, key), sent].flat();
    return [newer].flat().some((value) => !known.some((other) => isEqual(value, other)));
  }

  /** These fields of a record were sent, but there was no response. */
  noteUnacknowledged(root: Key, children: Fields): void {
    for (const [name, rows] of Object.entries(children)) {
      if (!Array.isArray(rows)) continue;
      const key = `${root}.${name}`;
      this.unacknowledged.set(key, [storedFrom(rows), ...(this.unacknowledged.get(key) ?? [])]);
    }
  }

  /** The server has stored these fields of a record. */
  noteStored(root: Key, children: Fields): void {
    for (const name of Object.keys(children)) this.unacknowledged.delete(`${root}.${name}`);
    let at = this.answer;
    for (const name of root.split('.')) {
      if (!isFields(at[name])) at[name] = {};
      at = at[name] as Fields;
    }
    for (const [name, value] of Object.entries(children)) at[name] = storedFrom(value);
  }

  /** Writes a newer response into the page, except where the user has changed something. */
  updatePage(store: Tree, newer: Fields, path = ''): void {
    for (const [name, value] of Object.entries(newer)) {
      const key = path ? `${path}.${name}` : name;
      const held = store.get(key);
      if (isFields(value)) this.updatePage(store, value, key);
      else if (this.isUnchanged(key, held)) store.set(key, copy(value));
      else if (Array.isArray(value) && Array.isArray(held)) store.set(key, this.merged(key, held, value));
    }
  }
}
