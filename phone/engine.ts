import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { createContext, runInContext } from 'node:vm';
import { moveDate } from '../sandbox/clock';
import { AHEAD } from '../scripts/fixedDay';

/** Any value of the phone's scripts. */
// biome-ignore lint/suspicious/noExplicitAny: native code and scripts exchange values of any shape.
export type Value = any;

/** Removes what Node has and the phone's engine lacks. */
const REMOVE_MISSING = `
for (const name of ['WebAssembly', 'SharedArrayBuffer', 'Atomics', 'FinalizationRegistry']) delete globalThis[name];
for (const name of ['toSorted', 'toReversed', 'toSpliced', 'with']) delete Array.prototype[name];
globalThis.Intl = { Collator: Intl.Collator, DateTimeFormat: Intl.DateTimeFormat, NumberFormat: Intl.NumberFormat };
globalThis.window = globalThis.self = globalThis.global = globalThis;
`;

/** Copies a value into the phone's context, which has its own Array, Promise and Error. */
const CARRY = `
(function carry(value) {
  const kind = Object.prototype.toString.call(value).slice(8, -1);
  if (kind === 'Error') return Object.assign(new Error(value.message), { code: value.code });
  if (kind === 'Promise') return new Promise((done, fail) => value.then((v) => done(carry(v)), (e) => fail(carry(e))));
  if (kind === 'Uint8Array') return new Uint8Array(value);
  if (kind === 'ArrayBuffer') return new Uint8Array(new Uint8Array(value)).buffer;
  if (kind === 'Array') return Array.from(value, carry);
  if (kind === 'Object' && (!Object.getPrototypeOf(value) || Object.getPrototypeOf(value).constructor.name === 'Object')) {
    return Object.fromEntries(Object.entries(value).map(([key, one]) => [key, carry(one)]));
  }
  return value;
})`;

/** A new JavaScript context with the globals of the phone's engine. `stop` ends its timers. */
export class Engine {
  readonly global: Record<string, Value> = createContext({});
  readonly carry: <T>(value: T) => T;
  private readonly timers = new Set<NodeJS.Timeout>();
  private stopped = false;

  constructor(globals: Record<string, Value>) {
    this.run(REMOVE_MISSING);
    this.run(readFileSync(join(__dirname, 'engineDates.js'), 'utf8'));
    this.run(`(${moveDate})(${AHEAD})`);
    this.carry = this.run(CARRY);
    const later = this.later;
    const repeat = (task: Value, wait?: number, ...args: Value[]) => {
      const timer = setInterval(() => this.guard(task, args), wait);
      this.timers.add(timer);
      return Number(timer);
    };
    Object.assign(this.global, {
      HermesInternal: { hasPromise: () => true, getRuntimeProperties: () => ({}) },
      TextEncoder: undefined,
      atob,
      btoa,
      setTimeout: later,
      clearTimeout: this.cancel,
      setInterval: repeat,
      clearInterval: this.cancel,
      setImmediate: (task: Value, ...args: Value[]) => later(task, 0, ...args),
      clearImmediate: this.cancel,
      requestAnimationFrame: (task: Value) => later(() => task(performance.now()), 4),
      cancelAnimationFrame: this.cancel,
      queueMicrotask: (task: Value) => queueMicrotask(() => this.guard(task, [])),
      ...globals,
    });
    this.global.TextEncoder = this.run(
      `(encode) => class TextEncoder { encode(text = '') { return new Uint8Array(encode(String(text))); } }`,
    )((text: string) => new TextEncoder().encode(text));
  }

  run(script: string, filename = 'phone'): Value {
    return runInContext(script, this.global, { filename });
  }

  /** Runs a function of the scripts. An error goes to the phone's handler for uncaught errors. */
  guard(task: Value, args: Value[]): void {
    if (this.stopped) return;
    try {
      task(...args);
    } catch (error) {
      this.global.RN$handleException(error, true);
    }
  }

  readonly later = (task: Value, wait = 0, ...args: Value[]): number => {
    if (this.stopped) return 0;
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      this.guard(task, args);
    }, wait);
    this.timers.add(timer);
    return Number(timer);
  };

  private readonly cancel = (id?: number) => {
    for (const timer of this.timers) {
      if (Number(timer) !== id) continue;
      clearTimeout(timer);
      this.timers.delete(timer);
    }
  };

  stop(): void {
    this.stopped = true;
    for (const timer of this.timers) clearTimeout(timer);
    this.timers.clear();
  }
}
