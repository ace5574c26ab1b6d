const HOUR_MS = 3_600_000;

/**
 * Whether something that was read at this moment is good enough for whoever asks no more than that. Returns, ranks and
 * prices follow the day; whoever only looks at something else for a while finds the page as it was.
 */
export const isFresh = (readAt: number): boolean =>
  // A phone whose clock was set back has read it "later".
  Math.abs(Date.now() - readAt) < HOUR_MS;

/** Longer than any request takes: the phone has slept, and other devices may have decided anew since. */
const SLEPT_MS = 600_000;
export const hasSleptSince = (time: number): boolean => Date.now() - time > SLEPT_MS;
