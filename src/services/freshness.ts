const HOUR_MS = 3_600_000;

/**
 * Whether something that was read at this moment is good enough for whoever asks no more than that. Returns, ranks and
 * prices follow the day; whoever only looks at something else for a while finds the page as it was.
 */
export const isFresh = (readAt: number): boolean =>
  // A phone whose clock was set back has read it "later".
  Math.abs(Date.now() - readAt) < HOUR_MS;
