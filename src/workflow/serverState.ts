import { copy, type Tree, valueAt } from './tree';
import type { Key } from './types';

type Fields = { [name: string]: unknown };

const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Whether a page still holds what it has read. It may have added to that; an empty text is no value. */
export function isSameValue(read: unknown, held: unknown): boolean {
  if (Array.isArray(read)) {
    const rows = Array.isArray(held) ? held : [];
    return read.length === rows.length && read.every((row, at) => isSameValue(row, rows[at]));
  }
  if (isFields(read)) return isFields(held) && Object.keys(read).every((name) => isSameValue(read[name], held[name]));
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

/** The row of the former list from which each held one comes; none for those that were added here. */
function originsOf(read: unknown[], held: unknown[]): (number | undefined)[] {
  if (held.length >= read.length) return held.map((_, at) => (at < read.length ? at : undefined));
  // Some were taken out here: the others stand in their order.
  let next = 0;
  return held.map((row) => {
    const at = read.findIndex((former, place) => place >= next && isSameValue(former, row));
    if (at < 0) return undefined;
    next = at + 1;
    return at;
  });
}

/** The server keeps no row that is left blank. */
const isToldRow = (row: unknown): boolean => !isFields(row) || Object.values(row).some((value) => String(value ?? ''));

/** Whether a row is still the same one, and not another that has taken its place. */
function isSameRow(read: Fields, newer: Fields): boolean {
  const told = Object.keys(read).filter((name) => String(read[name] ?? ''));
  return 2 * told.filter((name) => isSameValue(read[name], newer[name])).length >= told.length;
}

/** A row that was changed here, with those of its fields that were changed elsewhere only. */
function joinFields(read: unknown, held: unknown, newer: unknown): unknown {
  if (isSameValue(read, held)) return newer;
  if (!isFields(read) || !isFields(held) || !isFields(newer) || !isSameRow(read, newer)) return held;
  const untouched = Object.keys(newer).filter((name) => name in held && isSameValue(read[name], held[name]));
  return { ...held, ...Object.fromEntries(untouched.map((name) => [name, newer[name]])) };
}

/**
 * A list that was changed here and elsewhere. Its rows have no names: what came in elsewhere follows the page's own, so
 * that these stay in their places.
 */
function joinRows(read: unknown[], held: unknown[], newer: unknown[]): unknown[] {
  if (newer.length < read.length) {
    const gone = unmatched(read, newer, isSameValue);
    return unmatched(held, gone, (row, other) => isSameValue(other, row));
  }
  const origins = originsOf(read, held);
  const rows = held.map((row, at) => {
    const origin = origins[at];
    return origin === undefined ? row : joinFields(read[origin], row, newer[origin]);
  });
  // An own row may have arrived although its answer did not.
  return [...rows, ...unmatched(newer.slice(read.length), held.slice(read.length), isSameValue)];
}

/**
 * What the server had when a page was read, and what it has taken from it since. Whatever the page holds otherwise is its
 * user's; the rest may be newer elsewhere by now.
 */
export class ServerState {
  private readonly answer: Fields;

  constructor(
    answer: unknown,
    /** Lists that were sent and got no answer, the newest first. */
    private readonly unacknowledged = new Map<Key, unknown[][]>(),
  ) {
    this.answer = (copy(answer) ?? {}) as Fields;
  }

  /** Whether the user has changed nothing there. */
  isUnchanged(key: Key, held: unknown): boolean {
    return isSameValue(valueAt(this.answer, key), held);
  }

  /** For what is sent later: what the page reads meanwhile changes nothing of it. */
  snapshot(): ServerState {
    return this.withAnswer(this.answer);
  }

  withAnswer(answer: unknown): ServerState {
    return new ServerState(answer, this.unacknowledged);
  }

  /** A list as the page holds it, with what has come into it elsewhere. */
  merged(key: Key, held: unknown[], newer: unknown): unknown[] {
    const rows = Array.isArray(newer) ? newer : [];
    return copy(joinRows(this.formerOf(key, rows), held, rows));
  }

  /** From which list a newer one comes: the one that was read, or one that was sent from here and has arrived. */
  private formerOf(key: Key, newer: unknown[]): unknown[] {
    const held = valueAt(this.answer, key);
    const read = Array.isArray(held) ? held : [];
    const isThere = (row: unknown) => newer.some((other) => isSameValue(other, row));
    const hasArrived = (sent: unknown[]) => sent.every(isThere) && !unmatched(read, sent, isSameValue).some(isThere);
    return this.unacknowledged.get(key)?.find(hasArrived) ?? read;
  }

  isSame(newer: unknown): boolean {
    return isSameValue(this.answer, newer);
  }

  /** Nobody knows whether the server has taken these children of a record. */
  noteUnacknowledged(root: Key, children: Fields): void {
    for (const [name, rows] of Object.entries(children)) {
      if (!Array.isArray(rows)) continue;
      const key = `${root}.${name}`;
      this.unacknowledged.set(key, [copy(rows.filter(isToldRow)), ...(this.unacknowledged.get(key) ?? [])]);
    }
  }

  /** The server has taken these children of a record. */
  noteStored(root: Key, children: Fields): void {
    for (const name of Object.keys(children)) this.unacknowledged.delete(`${root}.${name}`);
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
      else if (this.isUnchanged(key, held)) store.set(key, copy(value));
      else if (Array.isArray(value) && Array.isArray(held)) store.set(key, this.merged(key, held, value));
    }
  }
}
