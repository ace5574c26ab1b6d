const SECOND = 1000;

/** A period of time, the sum of its parts. */
export interface Duration {
  days?: number;
  hours?: number;
  minutes?: number;
  seconds?: number;
}

/** The sandbox's time. It runs like a real clock, and tests can move it forward. */
export class Clock {
  private ahead = 0;

  now(): Date {
    return new Date(Date.now() + this.ahead);
  }

  advance({ days = 0, hours = 0, minutes = 0, seconds = 0 }: Duration): void {
    const step = (((days * 24 + hours) * 60 + minutes) * 60 + seconds) * SECOND;
    if (!Number.isFinite(step) || step < 0)
      throw new Error('The clock only moves forward: give days, hours, minutes or seconds.');
    this.ahead += step;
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
