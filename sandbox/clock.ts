const MINUTE = 60_000;

/** How far to move: parts add up. */
export interface Duration {
  days?: number;
  hours?: number;
  minutes?: number;
}

/** The world's time. It runs like a real clock, and tests can move it forward. */
export class Clock {
  private ahead = 0;

  now(): Date {
    return new Date(Date.now() + this.ahead);
  }

  advance({ days = 0, hours = 0, minutes = 0 }: Duration): void {
    const step = (days * 24 * 60 + hours * 60 + minutes) * MINUTE;
    if (!Number.isFinite(step) || step < 0)
      throw new Error('The clock only moves forward: give days, hours or minutes.');
    this.ahead += step;
  }
}
