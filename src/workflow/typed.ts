import { isSavedSince, nextTick } from './saves';
import type { CanvasStore } from './stores';
import { copy, isWithin } from './tree';
import type { Key } from './types';

/** What the user has written on one drawing, and when: answers that come later leave it, and saves take it along. */
export class Typed {
  private readonly times = new Map<Key, number>();

  constructor(private readonly store: CanvasStore) {}

  get isBlank(): boolean {
    return this.times.size === 0;
  }

  has(node: Key): boolean {
    return this.times.has(node);
  }

  write(key: Key, value: unknown): void {
    this.note(key);
    this.store.set(key, value);
  }

  /** Counts as written now, whatever stands there. */
  note(...keys: Key[]): void {
    for (const key of keys) this.times.set(key, nextTick());
  }

  /** False where there was nothing to forget. */
  forget(key: Key): boolean {
    return this.times.delete(key);
  }

  /** A list goes as a whole from now on: what was typed into one of its rows may stand in another place. */
  writeList(path: Key, rows: unknown[]): void {
    for (const key of [...this.times.keys()]) if (isWithin(key, path)) this.times.delete(key);
    this.write(path, rows);
  }

  since(moment: number): Key[] {
    return [...this.times].filter(([, at]) => at > moment).map(([key]) => key);
  }

  /** Whether something below the root was written since the last save of this record took it. */
  hasUnsaved(root: Key, record?: unknown): boolean {
    return [...this.times].some(([key, at]) => isWithin(key, root) && !isSavedSince(key, at, record));
  }

  /** To be taken when a look-up leaves: writes what it finds, but for what the user has written since. */
  filler(): (key: Key, value: unknown) => void {
    const askedAt = nextTick();
    return (key, value) => {
      if ((this.times.get(key) ?? 0) <= askedAt) this.write(key, value);
    };
  }

  /** An answer does not undo what was written after the request had left. */
  keep(since: number, write: () => void): void {
    const kept = this.since(since).map((key) => [key, this.store.get(key)] as const);
    write();
    for (const [key, value] of kept) this.store.set(key, value);
  }

  /** Goes on with what was written on an earlier drawing of the same canvas. */
  takeOver(earlier: Typed, isKept: (key: Key, typedAt: number) => boolean): void {
    for (const [key, at] of earlier.times) {
      if (!isKept(key, at)) continue;
      this.times.set(key, at);
      this.store.set(key, copy(earlier.store.get(key)));
    }
  }
}
