import { nextTick } from './saves';
import type { Component } from './types';

/** The user's taps on a drawing, and what is still being carried out for them. */
export class Taps {
  /** By id, the components whose tap is being carried out, with the number of calls of `hold` that are still open. */
  private readonly held = new Map<string, number>();
  /** Those of them that a function of the app has disabled while it works. */
  private readonly switchedOff = new Set<string>();
  /** Answers that the user waits for. */
  private readonly awaited = new Set<Promise<unknown>>();
  private last: { id: string | undefined; at: number } | undefined;
  /** The component whose action is running right now: what that opens or closes counts as opened by the component. */
  acting: string | undefined;

  /** Ids of the components that take no further tap until the last one is carried out. */
  get busy(): readonly string[] {
    return [...this.held.keys()];
  }

  isBusy({ id }: Component): boolean {
    return id !== undefined && this.held.has(id);
  }

  get isAwaitingAnswer(): boolean {
    return this.awaited.size > 0;
  }

  note({ id }: Component): void {
    this.last = { id, at: nextTick() };
  }

  /** Whether the user has tapped something else since. The answer to the earlier tap then opens nothing. */
  hasMovedOn({ id }: Component, since: number): boolean {
    return this.last !== undefined && this.last.at > since && this.last.id !== id;
  }

  /** Sets `acting` until `act` returns; of an async function, this is its part before the first `await`. */
  actFor<T>({ id }: Component, act: () => T): T {
    const { acting } = this;
    this.acting = id;
    try {
      return act();
    } finally {
      this.acting = acting;
    }
  }

  hold(id: string): void {
    this.held.set(id, (this.held.get(id) ?? 0) + 1);
  }

  /** The component stays disabled after its last `release`: only the function that has disabled it enables it again. */
  switchOff(id: string): void {
    this.switchedOff.add(id);
  }

  /** What the component is after it: still "held" by another call, "switchedOff", or "free". */
  release(id: string): 'held' | 'switchedOff' | 'free' {
    const left = (this.held.get(id) ?? 0) - 1;
    if (left > 0) {
      this.held.set(id, left);
      return 'held';
    }
    this.held.delete(id);
    return this.switchedOff.delete(id) ? 'switchedOff' : 'free';
  }

  awaits<T>(answer: Promise<T>): Promise<T> {
    const awaited = answer.finally(() => this.awaited.delete(awaited));
    this.awaited.add(awaited);
    return awaited;
  }
}
