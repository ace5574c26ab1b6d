import { moveDate } from '../sandbox/clock';

/**
 * Tests take place on a fixed day, so that only a change can make them fail. This module moves the clock of a test's
 * process. `TODAY=2027-01-31` or `TODAY=2027-01-31T23:20+05:30` plays another day.
 */
const today = process.env.TODAY ?? '2026-12-16';

// The processes that this one starts inherit the variable, so all of them have the same time.
process.env.CLOCK_AHEAD ??= String(Date.parse(today.includes('T') ? today : `${today}T10:00+05:30`) - Date.now());

/** How far the tests are ahead of the real time, in milliseconds. */
export const AHEAD = Number(process.env.CLOCK_AHEAD);

moveDate(AHEAD);
