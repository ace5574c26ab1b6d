import { isSavedSince, nextTick } from './saves';
import type { CanvasStore } from './stores';
import { copy, isWithin } from './tree';
import type { FieldComponent, Key } from './types';

/**
 * The nodes that the user has changed on a drawing, and when. Late responses don't overwrite them, and saves send them.
 */
export class Typed {
  private readonly times = new Map<Key, number>();
  /** The field that the user is typing in; "left" if they have tapped something else, and its blur may still come. */
  field: FieldComponent | 'left' | undefined;
  /** Running look-ups that will fill fields. */
  readonly lookUps = new Set<Promise<unknown>>();

  constructor(private readonly store: CanvasStore) {}

  get isUntouched(): boolean {
    return this.times.size === 0;
  }

  has(node: Key): boolean {
    return this.times.has(node);
  }

  write(key: Key, value: unknown): void {
    this.note(key);
    this.store.set(key, value);
  }

  /** Marks nodes as changed now, with their current values. */
  note(...keys: Key[]): void {
    for (const key of keys) this.times.set(key, nextTick());
  }

  /** Returns false if the node was not marked. */
  forget(key: Key): boolean {
    return this.times.delete(key);
  }

  /** Marks a whole list: after a row was added or removed, the marks of single rows are wrong. */
  writeList(path: Key, rows: unknown[]): void {
    for (const key of [...this.times.keys()]) if (isWithin(key, path)) this.times.delete(key);
    this.write(path, rows);
  }

  since(moment: number): Key[] {
    return [...this.times].filter(([, at]) => at > moment).map(([key]) => key);
  }

  /** Whether something below the root has changed since this record was last saved. */
  hasUnsaved(root: Key, record?: unknown): boolean {
    return [...this.times].some(([key, at]) => isWithin(key, root) && !isSavedSince(key, at, record));
  }

  /** Whether a value that the user has changed here was saved since, by this page or by another one. */
  isSaved(key: Key, record?: unknown): boolean {
    return this.has(key) && !this.hasUnsaved(key, record);
  }

  /**
   * Call it when a look-up is sent. The returned function fills in its result, except where the user has typed since.
   */
  filler(): (key: Key, value: unknown) => void {
    const askedAt = nextTick();
    return (key, value) => {
      if ((this.times.get(key) ?? 0) <= askedAt) this.write(key, value);
    };
  }

  looksUp(work: Promise<void>): Promise<void> {
    const lookUp = work.finally(() => this.lookUps.delete(lookUp));
    this.lookUps.add(lookUp);
    return lookUp;
  }

  /** Runs `write`, but keeps what the user has changed since the request was sent. */
  keep(since: number, write: () => void): void {
    const kept = this.since(since).map((key) => [key, this.store.get(key)] as const);
    write();
    for (const [key, value] of kept) this.store.set(key, value);
  }

  /** Copies input from an earlier drawing of the same canvas. */
  takeOver(earlier: Typed, isKept: (key: Key, typedAt: number) => boolean): void {
    this.field = earlier.field;
    for (const [key, at] of earlier.times) {
      if (!isKept(key, at)) continue;
      this.times.set(key, at);
      this.store.set(key, copy(earlier.store.get(key)));
    }
  }
}
