import { showDate } from './format';
import { copy, Tree } from './tree';
import type { Canvas } from './types';

const INDEX = 'index';

/** A record went, and the later ones moved up. */
interface Move {
  /** Type of the list's records. */
  list: string;
  place: number;
}

/** All of them since the app began. */
const moves: Move[] = [];

/** A place that was read is right as of so many moves. */
export const movesSoFar = (): number => moves.length;

type Fields = { [name: string]: unknown };

const isPlain = (value: unknown) => typeof value !== 'object' || value === null;

const SAME = 100_000;

/** How far two readings of a list may speak of the same record: by what both have asked for and one of them says. */
function likeness(one: Fields, other: Fields): number {
  const pairs = Object.keys(one).flatMap((name) => {
    const values = [one[name], other[name]];
    if (name === INDEX || !Object.hasOwn(other, name) || !values.every(isPlain)) return [];
    const [own, others] = values.map((value) => String(value ?? ''));
    return own || others ? [own === others] : [];
  });
  const alike = pairs.filter(Boolean).length;
  return alike === pairs.length ? SAME : 1 + Math.round((100 * alike) / pairs.length);
}

/** However it is written: "15000" is "15000.00". */
function plain(value: unknown): string {
  const text = showDate(String(value ?? '').trim()).toLowerCase();
  return /^\d+(\.\d+)?$/.test(text) ? String(Number(text)) : text;
}

/** Whether a row holds all that was sent of a record. One that differs in a sum alone is another one. */
function holdsAll(row: Fields, sent: Fields): boolean {
  const names = Object.keys(sent).filter(
    (name) => Object.hasOwn(row, name) && isPlain(sent[name]) && plain(sent[name]),
  );
  return names.length > 0 && names.every((name) => plain(row[name]) === plain(sent[name]));
}

function isSameName(one: unknown, other: unknown): boolean {
  const [short, long] = [one, other]
    .map(
      (name) =>
        `${String(name ?? '')
          .trim()
          .toLowerCase()} `,
    )
    .sort((a, b) => a.length - b.length) as [string, string];
  return short !== ' ' && long.startsWith(short);
}

/** Whether two are of one name, and differ in nothing else that both say. */
function isNamesake(one: Fields, other: Fields, [name = '', ...others]: readonly string[]): boolean {
  const mayAgree = (field: string) =>
    !plain(one[field]) || !plain(other[field]) || plain(one[field]) === plain(other[field]);
  return isSameName(one[name], other[name]) && others.every(mayAgree);
}

/** How well records account for each beginning of the rows. New ones come last, so that none ever overtakes another. */
function accountFor(records: Fields[], rows: Fields[]): number[] {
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
 * Where a record of a list stands by now; -1 when the others account for the rows as well without it. Any of them may
 * have been changed too.
 */
function placeNow(told: Fields[], index: number, rows: Fields[]): number {
  const own = told[index] as Fields;
  const before = accountFor(told.slice(0, index), rows);
  const after = accountFor(told.slice(index + 1).reverse(), [...rows].reverse()).reverse();
  const without = Math.max(...before.map((score, at) => score + Number(after[at])));
  const scores = rows.map((row, at) => Number(before[at]) + likeness(own, row) + Number(after[at + 1]));
  const best = Math.max(...scores);
  return best > without ? scores.indexOf(best) : -1;
}

/** Said of a record that somebody has deleted while a page was about it. */
export class RecordGone extends Error {}

/**
 * One record of a list, for as long as pages are about it. The server knows it by its place alone, and that changes
 * when an earlier one goes: on this device, which `moves` tell, or on another one, which the list itself has to tell.
 */
export class ListRecord {
  private isGone = false;
  /** The list as it was when the record stood at its place. */
  private lastRead: Fields[] | undefined;
  /** For a record to be, the list that the user saw as they asked for it: others may have been on their way. */
  private seenRows: Fields[] | undefined;
  /** How many records there were when it was asked to go, while nobody knows what came of that. */
  countBefore: number | undefined;
  /** What was sent to enter it, as long as nobody knows whether any of that has arrived. */
  private readonly unacknowledged: Fields[] = [];

  constructor(
    private place: number,
    private seen = moves.length,
    /** Nothing is stored of it yet. */
    public isNew = false,
    /** Type of its list's records: known once a canvas reads it. */
    public list?: string,
  ) {}

  /** Where it stands now; null once it is deleted. */
  get index(): number | null {
    if (this.list) for (; this.seen < moves.length; this.seen++) this.follow(moves[this.seen] as Move);
    return this.isGone ? null : this.place;
  }

  private follow({ list, place }: Move): void {
    if (list !== this.list) return;
    this.lastRead?.splice(place, 1);
    if (this.place > place) this.place -= 1;
    else if (this.place === place && !this.isNew) this.isGone = true;
  }

  noteList(rows: unknown): void {
    this.lastRead = Array.isArray(rows) ? copy(rows) : undefined;
  }

  /** Whoever is shown no record at this place asks for a new one, whatever has come in there since. */
  askedOver(rows: unknown): void {
    if (!Array.isArray(rows) || this.place < rows.length) return;
    this.isNew = true;
    this.seenRows = copy(rows);
  }

  /** The server has stored these fields of it. */
  noteStored(fields: Fields): void {
    this.isNew = false;
    const { index, lastRead } = this;
    if (index !== null && lastRead) lastRead[index] = { ...lastRead[index], ...copy(fields) };
  }

  /** Follows it to where it stands in the list by now. False when it stood elsewhere, or is gone. */
  findIn(rows: unknown): boolean {
    const { index, lastRead } = this;
    if (index === null || !lastRead?.[index] || this.isNew || !Array.isArray(rows)) return true;
    const place = placeNow(lastRead, index, rows);
    if (place < 0) this.isGone = true;
    else {
      this.place = place;
      this.noteList(rows);
    }
    return place === index;
  }

  /** Whether it has gone from the list, which had so many records: another one may have gone or come on another device. */
  hasGoneFrom(rows: unknown[], countBefore: number): boolean {
    const { index, lastRead } = this;
    if (index === null || !lastRead?.[index]) return rows.length < countBefore;
    return placeNow(lastRead, index, rows as Fields[]) < 0;
  }

  /** For requests: nothing goes out in the name of a record that is no more. */
  get currentIndex(): number {
    const { index } = this;
    if (index === null) throw new RecordGone('The record was deleted');
    return index;
  }

  /** A record to be gives way to those that are stored meanwhile. False when it stands behind them already. */
  goBehind(count: number): boolean {
    const isTaken = this.place < count;
    if (isTaken) this.place = count;
    return isTaken;
  }

  noteUnacknowledged(fields: Fields): void {
    if (this.isNew) this.unacknowledged.push(copy(fields));
  }

  /** Whether anything may be stored of it. */
  get mayBeStored(): boolean {
    return !this.isNew || this.unacknowledged.length > 0;
  }

  /** A record to be turns out to be stored already, if what was sent of it has come in since the list was told. */
  hasArrived(rows: unknown[]): boolean {
    const isIt = (row: unknown) => this.unacknowledged.some((sent) => holdsAll(row as Fields, sent));
    return this.isNew && this.isAt(rows.findIndex((row, at) => at >= (this.lastRead?.length ?? 0) && isIt(row)));
  }

  /** The same for one that is named alike, which a document may give in full. */
  hasComeIn(rows: unknown[], names: readonly string[], content: Fields): boolean {
    const isIt = (row: unknown) => isNamesake(row as Fields, content, names);
    return this.isAt((this.seenRows ?? this.lastRead)?.some(isIt) ? -1 : rows.findIndex(isIt));
  }

  /** What was to fill in a record to be has gone into one that stood there already: the only one that has changed. */
  turnToFilledIn(rows: unknown[]): void {
    const { lastRead } = this;
    if (lastRead?.length !== rows.length) return;
    const changed = rows.flatMap((row, at) => (likeness(lastRead[at] as Fields, row as Fields) === SAME ? [] : [at]));
    if (changed.length === 1 && this.isAt(changed[0] as number)) this.noteList(rows);
  }

  private isAt(at: number): boolean {
    if (at < 0) return false;
    this.place = at;
    this.isNew = false;
    return true;
  }

  drop(): void {
    this.isGone = true;
  }

  noteDeleted(): void {
    if (this.list && this.index !== null) moves.push({ list: this.list, place: this.place });
  }
}

/** Whether a canvas edits one record of a list: the one that was handed to it. */
export const editsRecord = ({ context }: Canvas): boolean =>
  Boolean(context?.queryArguments?.some(({ dataKey }) => dataKey === INDEX));

/** What was handed to a page, for as long as it lives. Its "index" is always the place where its record stands now. */
export class PassedData extends Tree {
  record: ListRecord | undefined;

  override get(path: string): unknown {
    return path === INDEX ? this.record?.index : super.get(path);
  }

  override set(path: string, value: unknown): void {
    if (path === INDEX) this.turnTo(value);
    else super.set(path, value);
  }

  /** From now on the page is about the record that stood at `index` as of so many moves. */
  turnTo(index: unknown, seen = moves.length, isNew = false): void {
    const place = index === null || index === '' ? Number.NaN : Number(index);
    this.record = Number.isInteger(place) ? new ListRecord(place, seen, isNew) : undefined;
  }

  override clear(): void {
    this.record = undefined;
    super.clear();
  }

  /** For the page that opens next. Both are about the same record until one of them turns to another. */
  handOn(): PassedData {
    const next = new PassedData();
    for (const [key, value] of Object.entries(this.entries())) next.set(key, copy(value));
    next.record = this.record;
    return next;
  }
}
