import { valueAt } from '@/services/valueAt';
import { copy, Tree } from './tree';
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

const isFilledRow = (row: unknown): boolean => !isFields(row) || namesOf(row).some((name) => String(row[name] ?? ''));

/** A sent value as the server stores it: without blank rows. */
export const storedFrom = <T>(sent: T): T => copy(Array.isArray(sent) ? (sent.filter(isFilledRow) as T) : sent);

/** Whether two rows may be the same record: at least half of the filled fields are equal, or only one is filled. */
function isSameRow(read: unknown, other: unknown): boolean {
  if (!isFields(read) || !isFields(other)) return isEqual(read, other);
  const filled = namesOf(read).filter((name) => String(read[name] ?? ''));
  return filled.length < 2 || 2 * filled.filter((name) => isSameValue(read[name], other[name])).length >= filled.length;
}

/** For each row, the index of the equal row in `read`, or else of a similar one; undefined if it was added since. */
function originsOf(read: unknown[], rows: unknown[]): (number | undefined)[] {
  const origins: (number | undefined)[] = rows.map(() => undefined);
  const isFound = (origin?: number) => origin !== undefined;
  for (const isMatch of [isEqual, isSameRow])
    rows.forEach((row, at) => {
      if (isFound(origins[at])) return;
      const from = (origins.slice(0, at).findLast(isFound) ?? -1) + 1;
      const place = read.slice(from, origins.slice(at).find(isFound)).findIndex((former) => isMatch(former, row));
      if (place >= 0) origins[at] = from + place;
    });
  return origins;
}

/** Three-way merge of a row: fields that only changed on the server are taken from there. */
function mergeFields(read: unknown, held: unknown, newer: unknown): unknown {
  if (!isFields(read) || !isFields(held) || !isFields(newer)) return isEqual(read, held) ? newer : held;
  const untouched = Object.keys(newer).filter((name) => isSameValue(read[name], held[name]));
  return { ...held, ...Object.fromEntries(untouched.map((name) => [name, newer[name]])) };
}

/** Three-way merge of a list: what the user has changed since `read` is applied to the newer list. */
function mergeRows(read: unknown[], held: unknown[], newer: unknown[]): unknown[] {
  const [here, there] = [originsOf(read, held), originsOf(read, newer)];
  const rows = held.map((row, at) => {
    const origin = here[at];
    return origin === undefined ? row : mergeFields(read[origin], row, newer[there.indexOf(origin)]);
  });
  const own = held.filter((_, at) => here[at] === undefined);
  const others = newer.filter((_, at) => there[at] === undefined);
  // If a save got no response, the server may have its rows already: they must not be added twice.
  return [...rows.filter((row) => row !== undefined), ...unmatched(others, own)];
}

/**
 * The server's data as a page last read or saved it. Where the page differs from it, the user has changed something;
 * all the rest may be updated from the server.
 */
export class ServerState {
  private readonly answer = new Tree();

  constructor(
    answer: unknown,
    /** Lists that were sent without getting a response, the newest first. */
    private readonly unacknowledged = new Map<Key, unknown[][]>(),
  ) {
    this.answer.merge('', copy(answer));
  }

  /** Whether the user has not changed this value. */
  isUnchanged(key: Key, held: unknown): boolean {
    const read = this.answer.get(key);
    return Array.isArray(held) ? isEqual(read, held) : isSameValue(read, held);
  }

  /** A copy for a save that is sent later, independent of what the page reads meanwhile. */
  snapshot(): ServerState {
    return this.withAnswer(this.answer.entries());
  }

  withAnswer(answer: unknown): ServerState {
    return new ServerState(answer, this.unacknowledged);
  }

  /** The page's list, merged with the server's newer one. */
  merged(key: Key, held: unknown[], newer: unknown): unknown[] {
    const rows = rowsOf(newer);
    return copy(mergeRows(this.baseOf(key, rows), held, rows));
  }

  /** The common base for the merge: of what was read and what was sent without a response, the list nearest to `newer`. */
  private baseOf(key: Key, newer: unknown[]): unknown[] {
    const lists = [rowsOf(this.answer.get(key)), ...(this.unacknowledged.get(key) ?? [])];
    const changesIn = (rows: unknown[]) => unmatched(rows, newer).length + unmatched(newer, rows).length;
    return lists.reduce((nearest, rows) => (changesIn(rows) < changesIn(nearest) ? rows : nearest));
  }

  isSame(newer: unknown): boolean {
    return isSameValue(this.answer.entries(), newer);
  }

  /** Whether `newer`, or a part of it, was changed elsewhere since, to something else than what is to be saved now. */
  hasConflict(key: Key, sent: unknown, newer: unknown): boolean {
    if (isFields(newer))
      return Object.keys(newer).some((name) => this.hasConflict(`${key}.${name}`, valueAt(sent, name), newer[name]));
    // A single value, or the rows of a list.
    const known = [this.answer.get(key), sent].flat();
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
    for (const [name, value] of Object.entries(children)) {
      this.unacknowledged.delete(`${root}.${name}`);
      this.answer.set(`${root}.${name}`, storedFrom(value));
    }
  }

  /** The server's newer list was merged into the page. */
  noteMerged(key: Key, newer: unknown[]): void {
    this.answer.set(key, copy(newer));
  }

  /** Writes a newer response into the page, except where the user has changed something. */
  updatePage(store: Tree, newer: Fields, path = ''): void {
    for (const [name, value] of Object.entries(newer)) {
      const key = path ? `${path}.${name}` : name;
      const held = store.get(key);
      if (isFields(value)) this.updatePage(store, value, key);
      else if (this.isUnchanged(key, held) && !this.unacknowledged.has(key)) store.set(key, copy(value));
      else if (Array.isArray(value) && Array.isArray(held)) store.set(key, this.merged(key, held, value));
    }
  }
}
