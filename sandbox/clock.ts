const SECOND = 1000;
export const DAY_IN_SECONDS = 24 * 3600;

/** A period of time, the sum of its parts. */
export interface Duration {
  days?: number;
  hours?: number;
  minutes?: number;
  seconds?: number;
}

export function inSeconds({ days = 0, hours = 0, minutes = 0, seconds = 0 }: Duration): number {
  const all = days * DAY_IN_SECONDS + (hours * 60 + minutes) * 60 + seconds;
  if (Number.isFinite(all) && all >= 0) return all;
  throw new Error('The clock only moves forward: give days, hours, minutes or seconds.');
}

/** The sandbox's time. It runs like a real clock, and tests can move it forward. */
export class Clock {
  private ahead = 0;

  now(): Date {
    return new Date(Date.now() + this.ahead);
  }

  advance(duration: Duration): void {
    this.ahead += inSeconds(duration) * SECOND;
  }
}

/**
 * Moves `Date` in a process or a page, by milliseconds. Pages get this function as text, so it uses nothing from outside
 * of itself.
 */
export function moveDate(ahead: number): void {
  const page = globalThis as unknown as { Date: DateConstructor; __pwClock?: object };
  // The clock that a journey has installed in its page was started with the moved time.
  if (page.__pwClock) return;
  const RealDate = page.Date;
  page.Date = new Proxy(RealDate, {
    apply: () => new RealDate(RealDate.now() + ahead).toString(),
    construct: (_, values, made) =>
      Reflect.construct(RealDate, values.length > 0 ? values : [RealDate.now() + ahead], made),
    get: (_, name) => (name === 'now' ? () => RealDate.now() + ahead : Reflect.get(RealDate, name)),
  });
}
