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
