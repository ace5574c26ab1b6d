import { getSeconds } from '@/services/dates';
import type { RemoteConfig } from '@/services/remoteConfig';

/** If the prompt is closed more often than this in a row, without a rating, that counts as a refusal. */
const CLOSES_BEFORE_REFUSAL = 4;

export interface RatingMemory {
  /** When the last rating was accepted, in milliseconds. */
  sleepsSince?: string | null;
  /** When the prompt was last closed without a rating, in milliseconds. */
  pausedAt?: string | null;
}

export type RatingGate = 'refused' | 'open' | 'awake';

/** Whether `since` is more than `seconds` ago; never true without a limit. */
const isOver = (since: string, seconds = Number.POSITIVE_INFINITY) => getSeconds(Number.parseInt(since, 10)) > seconds;

/**
 * Whether the user may be asked for a rating now. "awake" is a yes, too: the long pause after the last rating is over,
 * and what was counted before it is deleted.
 */
export function ratingGate(config: RemoteConfig['ratingConfig'], { sleepsSince, pausedAt }: RatingMemory): RatingGate {
  if (!config || config.isRatingSheetEnabled === false) return 'refused';
  if (sleepsSince) return isOver(sleepsSince, config.deepSleepSeconds) ? 'awake' : 'refused';
  return !pausedAt || isOver(pausedAt, config.pauseSeconds) ? 'open' : 'refused';
}

/** Adds one to the number of closes in a row, and tells whether that is a refusal. */
export function countClose(stored: string | null | undefined): { closes: number; isRefusal: boolean } {
  const before = Number.parseInt(stored ?? '', 10) || 0;
  return { closes: before + 1, isRefusal: before >= CLOSES_BEFORE_REFUSAL };
}
