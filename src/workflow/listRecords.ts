import { comparable } from './format';
import { copy, Tree } from './tree';
import type { Canvas } from './types';

const INDEX = 'index';

/** A record was removed from its list, and the later ones moved up. */
interface Removal {
  /** Type of the list's records. */
  list: string;
  place: number;
}

/** All removals since the app's start. */
const removals: Removal[] = [];

/** An index that was read is valid for this number of removals. */
export const removalsSoFar = (): number => removals.length;

type Fields = { [name: string]: unknown };

const isPlain = (value: unknown) => typeof value !== 'object' || value === null;

const IDENTICAL = 100_000;

/** How likely two rows are the same record, by the fields that both contain. */
function likeness(one: Fields, other: Fields): number {
  const pairs = Object.keys(one).flatMap((name) => {
    const values = [one[name], other[name]];
    if (name === INDEX || !Object.hasOwn(other, name) || !values.every(isPlain)) return [];
    const [first, second] = values.map(comparable);
    return first || second ? [first === second] : [];
  });
  const alike = pairs.filter(Boolean).length;
  return alike === pairs.length ? IDENTICAL : 1 + Math.round((100 * alike) / pairs.length);
}

/** For recognising a record: an import may write names and codes in capitals. */
const normalized = (value: unknown) => comparable(value).toLowerCase();

/**
 * For each value that was sent for a record, whether a row contains it. Lists are left out, since the server drops their
 * blank rows.
 */
const matchesOf = (row: Fields | null, sent: Fields): boolean[] =>
  Object.entries(sent).flatMap(([name, value]) => {
    const stored = row ? row[name] : null;
    if (stored === undefined || Array.isArray(value)) return [];
    if (!isPlain(value)) return matchesOf(stored as Fields | null, value as Fields);
    return normalized(value) ? [normalized(stored) === normalized(value)] : [];
  });

/** Whether a row contains all values that were sent for a record. */
function containsAll(row: Fields, sent: Fields): boolean {
  const matches = matchesOf(row, sent);
  return matches.length > 0 && matches.every(Boolean);
}

/** "Lotus Mills" for "Lotus Mills Pvt. Ltd.", since documents write the legal form in their own way. */
const withoutLegalForm = (name: string) => name.replace(/(\W+(private|pvt|p|limited|ltd)\b)+\W*$/, '');

/** One name may be the beginning of the other. */
function isSameName(one: unknown, other: unknown): boolean {
  const [short, long] = [one, other].map(normalized).sort((a, b) => a.length - b.length) as [string, string];
  return short !== '' && (`${long} `.startsWith(`${short} `) || withoutLegalForm(long) === withoutLegalForm(short));
}

/** Whether two records have the same name, and no other identifying field differs. */
function isNamesake(one: Fields, other: Fields, [name = '', ...others]: readonly string[]): boolean {
  const mayAgree = (field: string) =>
    !normalized(one[field]) || !normalized(other[field]) || normalized(one[field]) === normalized(other[field]);
  return isSameName(one[name], other[name]) && others.every(mayAgree);
}

/**
 * Sequence alignment: for each number of leading rows, the best total likeness of matching the records to them in
 * order. The order never changes, since new records are appended.
 */
function matchScores(records: Fields[], rows: Fields[]): number[] {
  let best = [0, ...rows.map(() => 0)];
  for (const record of records) {
    const former = best;
    best = [0];
    for (const [at, row] of rows.entries()) {
      const paired = Number(former[at]) + likeness(record, row);
      best.push(Math.max(Number(best[at]), Number(former[at + 1]), paired));
    }
  }
  return best;
}

/**
 * The current index of a record whose list may have changed on another device; -1 if the rows match the other records
 * just as well without it, so that it was deleted.
 */
function findPlace(lastRead: Fields[], index: number, rows: Fields[]): number {
  const record = lastRead[index] as Fields;
  const before = matchScores(lastRead.slice(0, index), rows);
  const after = matchScores(lastRead.slice(index + 1).reverse(), [...rows].reverse()).reverse();
  const without = Math.max(...before.map((score, at) => score + Number(after[at])));
  const scores = rows.map((row, at) => Number(before[at]) + likeness(record, row) + Number(after[at + 1]));
  const best = Math.max(...scores);
  return best > without ? scores.indexOf(best) : -1;
}

/** The record was deleted while a page was editing it. */
export class RecordGone extends Error {}

/**
 * A record of a list while pages edit it. The server has no ids for these records, only their index, and that changes
 * when an earlier record is deleted. Deletions on this device are in `removals`. To notice those on other devices, the
 * list is compared with the one that was read last.
 */
export class ListRecord {
  private isGone = false;
  /** The list for which `place` is the right index. */
  private lastRead: Fields[] | undefined;
  /** For a new record: the list that the user saw when they tapped "Add". An import may have added records since. */
  private rowsOnOpening: Fields[] | undefined;
  /** For a new record: the list when the user left its form for a screen where a document may fill it in. */
  private rowsOnLeaving: Fields[] | undefined;
  /** By field, what the user has typed to identify it, such as the name of an employer. */
  readonly names = new Map<string, unknown>();
  /** The length of the list before a deletion whose outcome is unknown. */
  countBefore: number | undefined;
  /** The values that were sent to create it, without a response so far. */
  private readonly unacknowledged: Fields[] = [];

  constructor(
    private place: number,
    private seenRemovals = removals.length,
    /** Not stored on the server yet. */
    public isNew = false,
    /** The type of the list's records. Undefined until a canvas reads the list. */
    public list?: string,
  ) {}

  /** The current index; null if the record was deleted. */
  get index(): number | null {
    if (this.list)
      for (; this.seenRemovals < removals.length; this.seenRemovals++)
        this.follow(removals[this.seenRemovals] as Removal);
    return this.isGone ? null : this.place;
  }

  /** Updates the index after another record was removed. */
  private follow({ list, place }: Removal): void {
    if (list !== this.list) return;
    this.lastRead?.splice(place, 1);
    if (this.place > place) this.place -= 1;
    else if (this.place === place && !this.isNew) this.isGone = true;
  }

  /** The list was read, and the record is at its current index there. */
  noteList(rows: unknown): void {
    this.lastRead = Array.isArray(rows) ? copy(rows) : undefined;
  }

  /** If the user saw no record at this index, they want a new one, even if an import has added one there since. */
  openedFrom(rows: unknown): void {
    if (!Array.isArray(rows) || this.place < rows.length) return;
    this.isNew = true;
    this.rowsOnOpening = copy(rows);
  }

  /** The user leaves its form for a screen where a document may fill it in. */
  noteLeaving(): void {
    this.rowsOnLeaving = this.lastRead;
  }

  get mayBeFilledIn(): boolean {
    return this.isNew && this.rowsOnLeaving !== undefined;
  }

  /** The server has stored these fields. */
  noteStored(fields: Fields): void {
    this.isNew = false;
    const { index, lastRead } = this;
    if (index !== null && lastRead) lastRead[index] = { ...lastRead[index], ...copy(fields) };
  }

  /** Updates the index from a newly read list. False if it has changed, or if the record was deleted. */
  findIn(rows: unknown): boolean {
    const { index, lastRead } = this;
    if (index === null || !lastRead?.[index] || this.isNew || !Array.isArray(rows)) return true;
    const place = findPlace(lastRead, index, rows);
    if (place < 0) this.isGone = true;
    else {
      this.place = place;
      this.noteList(rows);
    }
    return place === index;
  }

  /** Updates the record from its list, which was read together with it. False if its index has changed. */
  updateFrom(rows: unknown[]): boolean {
    if (this.hasArrived(rows) || !this.findIn(rows)) return false;
    const isStored = Boolean(rows[this.currentIndex]);
    if (this.isNew && isStored && this.moveBehind(rows.length)) return false;
    this.isNew = !isStored;
    this.noteList(rows);
    return true;
  }

  /** Whether the record is missing from the list. `countBefore` is only used if the record was never read. */
  hasGoneFrom(rows: unknown[], countBefore: number): boolean {
    const { index, lastRead } = this;
    if (index === null || !lastRead?.[index]) return rows.length < countBefore;
    return findPlace(lastRead, index, rows as Fields[]) < 0;
  }

  /** The index for requests. Throws if the record was deleted. */
  get currentIndex(): number {
    const { index } = this;
    if (index === null) throw new RecordGone('The record was deleted');
    return index;
  }

  /** Moves a new record behind those that were stored meanwhile. False if it is behind them already. */
  moveBehind(count: number): boolean {
    const isTaken = this.place < count;
    if (isTaken) this.place = count;
    return isTaken;
  }

  /** These fields were sent, but there was no response. */
  noteUnacknowledged(fields: Fields): void {
    if (this.isNew) this.unacknowledged.push(copy(fields));
  }

  /** Whether the server may have stored anything of it. */
  get mayBeStored(): boolean {
    return !this.isNew || this.unacknowledged.length > 0;
  }

  /** Whether a new record was stored although there was no response: a newer row contains the values that were sent. */
  hasArrived(rows: unknown[]): boolean {
    const isIt = (row: unknown) => this.unacknowledged.some((sent) => containsAll(row as Fields, sent));
    return this.isNew && this.moveTo(rows.findIndex((row, at) => at >= (this.lastRead?.length ?? 0) && isIt(row)));
  }

  /** Whether a record of the same name was added meanwhile, for example by an import: that is the record to edit. */
  isNamesakeStored(rows: unknown[], names: readonly string[], content: Fields): boolean {
    const isIt = (row: unknown) => isNamesake(row as Fields, content, names);
    return this.moveTo((this.rowsOnOpening ?? this.lastRead)?.some(isIt) ? -1 : rows.findIndex(isIt));
  }

  /**
   * Whether a document has filled in this new record since the user left its form: a row was added that has no other name
   * than they have typed. If they have typed none, it may also have filled in an existing record.
   */
  isFilledIn(rows: unknown[]): boolean {
    const { rowsOnLeaving: before = [], names } = this;
    const typed = [...names].filter(([, name]) => name);
    const added = (row: Fields, at: number) =>
      at >= before.length && typed.every(([field, name]) => isSameName(name, row[field]));
    const changed = (row: Fields) => !typed.length && !before.some((one) => likeness(one, row) === IDENTICAL);
    return this.mayBeFilledIn && [added, changed].some((isIt) => this.moveTo((rows as Fields[]).findIndex(isIt)));
  }

  /** The record is stored at this index, if it was found. */
  private moveTo(at: number): boolean {
    if (at < 0) return false;
    this.place = at;
    this.isNew = false;
    return true;
  }

  /** The user has deleted a record that the server never stored. */
  markGone(): void {
    this.isGone = true;
  }

  /** The server has deleted the record: the later ones of its list move up. */
  noteDeleted(): void {
    if (this.list && this.index !== null) removals.push({ list: this.list, place: this.place });
  }
}

/** Whether a canvas edits a single record of a list, which was passed to it. */
export const editsRecord = ({ context }: Canvas): boolean =>
  Boolean(context?.queryArguments?.some(({ dataKey }) => dataKey === INDEX));

/** The data that was passed to a page. Its "index" is always the record's current index. */
export class PassedData extends Tree {
  record: ListRecord | undefined;
  /** The data of the page that opened this one, as the user saw it. */
  openerStore: Tree | undefined;

  override get(path: string): unknown {
    return path === INDEX ? this.record?.index : super.get(path);
  }

  override set(path: string, value: unknown): void {
    if (path === INDEX) this.switchTo(value);
    else super.set(path, value);
  }

  /** Switches the page to another record. `seen` is the number of removals for which `index` is valid. */
  switchTo(index: unknown, seen = removals.length, isNew = false): void {
    const place = index === null || index === '' ? Number.NaN : Number(index);
    this.record = Number.isInteger(place) ? new ListRecord(place, seen, isNew) : undefined;
  }

  override clear(): void {
    this.record = undefined;
    super.clear();
  }

  /** A copy for the next page. Both share the record until one of them switches to another. */
  copyForNextPage(openerStore: Tree): PassedData {
    const next = new PassedData();
    next.openerStore = openerStore;
    for (const [key, value] of Object.entries(this.entries())) next.set(key, copy(value));
    next.record = this.record;
    return next;
  }
}
