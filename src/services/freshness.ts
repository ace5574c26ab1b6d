const HOUR_MS = 3_600_000;

/**
 * Whether data read at `readAt` can be shown without asking the server again. Returns, ranks and prices change once a
 * day, so a user who comes back to a page within the hour finds it unchanged.
 */
export const isFresh = (readAt: number): boolean =>
  // If the phone's clock was set back since, `readAt` lies in the future.
  Math.abs(Date.now() - readAt) < HOUR_MS;

/** No request takes this long: the phone has slept, and the user may have changed the data on another device. */
const SLEPT_MS = 600_000;
export const hasSleptSince = (time: number): boolean => Date.now() - time > SLEPT_MS;
