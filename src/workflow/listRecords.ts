import { copy, Tree } from './tree';
import type { Canvas } from './types';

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

/** Said of a record that somebody has deleted while a page was about it. */
export class RecordGone extends Error {}

/**
 * One record of a list, for as long as pages are about it. The server knows it by its place alone, and that changes
 * when an earlier one goes.
 */
export class ListRecord {
  private isGone = false;
  /** How many records there were when it was asked to go, while nobody knows what came of that. */
  countBefore: number | undefined;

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
    if (this.place > place) this.place -= 1;
    else if (this.place === place && !this.isNew) this.isGone = true;
  }

  /** For requests: nothing goes out in the name of a record that is no more. */
  get known(): number {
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

  noteDeleted(): void {
    if (this.list && this.index !== null) moves.push({ list: this.list, place: this.place });
  }
}

const INDEX = 'index';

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
