import { valueAt } from '@/services/valueAt';
import { comparable } from './format';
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
  return comparable(read) === comparable(held);
}

/** For rows: neither has more fields. A saved row lacks those that the user left blank, and may fill in later. */
const isEqual = (one: unknown, other: unknown): boolean => isSameValue(one, other) && isSameValue(other, one);

const isFilledRow = (row: unknown): boolean => !isFields(row) || namesOf(row).some((name) => String(row[name] ?? ''));

/** A sent value as the server stores it: without blank rows. */
export const storedFrom = <T>(sent: T): T => copy(Array.isArray(sent) ? (sent.filter(isFilledRow) as T) : sent);

/** Whether one row may have been changed into the other: at least half of its filled fields are equal. */
function isSimilar(former: unknown, row: unknown): boolean {
  if (!isFields(former) || !isFields(row)) return false;
  const filled = namesOf(former).filter((name) => String(former[name] ?? ''));
  const equal = filled.filter((name) => isSameValue(former[name], row[name]));
  return equal.length > 0 && 2 * equal.length >= filled.length;
}

/** For each row its match in `others`, by the first rule that finds one. Each of the others matches at most one row. */
function matchRows(rows: unknown[], others: unknown[], rules = [isEqual, isSimilar]): unknown[] {
  const matches: unknown[] = rows.map(() => undefined);
  const left = new Set(others);
  for (const isMatch of rules)
    rows.forEach((row, at) => {
      matches[at] ??= [...left].find((other) => isMatch(other, row));
      left.delete(matches[at]);
    });
  return matches;
}

/** Three-way merge of a row: fields that only changed on the server are taken from there. */
function mergeFields(read: unknown, held: unknown, newer: unknown): unknown {
  if (!isFields(read) || !isFields(held) || !isFields(newer)) return held;
  const untouched = Object.keys(newer).filter((name) => isSameValue(read[name], held[name]));
  return { ...held, ...Object.fromEntries(untouched.map((name) => [name, newer[name]])) };
}

/**
 * Three-way merge of a list: what the user has changed since `read` is applied to the newer list. If the last save got no
 * response, the server may have stored `sent` instead.
 */
function mergeRows(read: unknown[], held: unknown[], newer: unknown[], sent = read): unknown[] {
  // The server had these rows in either case. So if one is missing now, it was removed elsewhere.
  const certain = matchRows(sent, read, [isEqual]);
  const known = [...read, ...sent.filter((_, at) => !certain[at])];
  const [here, there] = [matchRows(held, known), matchRows(newer, known)];
  const rows = held.flatMap((row, at) => {
    const former = here[at];
    const now = former && newer[there.indexOf(former)];
    if (now) return [mergeFields(former, row, now)];
    return certain.includes(former) && isEqual(former, row) ? [] : [row];
  });
  const [own, others] = [held.filter((_, at) => !here[at]), newer.filter((_, at) => !there[at])];
  // The same row may have been added on both sides, for example by a save of this page that is still on its way.
  const both = matchRows(others, own, [isEqual]);
  return [...rows, ...others.filter((_, at) => !both[at])];
}

/**
 * The server's data as a page last read or saved it. Where the page differs from it, the user has changed something;
 * all the rest may be updated from the server.
 */
export class ServerState {
  private readonly answer = new Tree();

  constructor(
    answer: unknown,
    /** Lists that were last sent without getting a response. */
    private readonly unacknowledged = new Map<Key, unknown[]>(),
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
    return copy(mergeRows(rowsOf(this.answer.get(key)), held, rows, this.unacknowledged.get(key)));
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
    for (const [name, value] of Object.entries(children))
      if (Array.isArray(value)) this.unacknowledged.set(`${root}.${name}`, storedFrom(value));
  }

  /** The server has stored these fields of a record. */
  noteStored(root: Key, children: Fields): void {
    for (const [name, value] of Object.entries(children)) {
      this.unacknowledged.delete(`${root}.${name}`);
      this.answer.set(`${root}.${name}`, storedFrom(value));
    }
  }

  /** Writes a newer response into the page, except where the user has changed something. */
  updatePage(store: Tree, newer: Fields, isUnsaved = (_: Key) => false, path = ''): void {
    for (const [name, value] of Object.entries(newer)) {
      const key = path ? `${path}.${name}` : name;
      const held = store.get(key);
      if (isFields(value)) this.updatePage(store, value, isUnsaved, key);
      else if (this.isUnchanged(key, held) && !this.unacknowledged.has(key) && !isUnsaved(key))
        store.set(key, copy(value));
      else if (Array.isArray(value) && Array.isArray(held)) store.set(key, this.merged(key, held, value));
    }
  }
}
