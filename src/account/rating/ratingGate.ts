import { getSeconds } from '@/services/dates';
import type { RemoteConfig } from '@/services/remoteConfig';

/** After so many closes in a row without a rating, the next one counts as a refusal. */
const PATIENCE = 4;

export interface RatingMemory {
  /** When the last rating was accepted, in milliseconds. */
  sleepsSince?: string | null;
  /** When the prompt was last closed without one. */
  pausedAt?: string | null;
}

export type RatingGate = 'refused' | 'open' | 'awake';

/** Whether `since` lies more than so many seconds back; never without a limit. */
const isOver = (since: string, seconds = Number.POSITIVE_INFINITY) => getSeconds(Number.parseInt(since, 10)) > seconds;

/** Whether the user may be asked for a rating now; "awake" after a long sleep, when everything begins anew. */
export function ratingGate(config: RemoteConfig['ratingConfig'], { sleepsSince, pausedAt }: RatingMemory): RatingGate {
  if (!config || config.isRatingSheetEnabled === false) return 'refused';
  if (sleepsSince) return isOver(sleepsSince, config.deepSleepSeconds) ? 'awake' : 'refused';
  return !pausedAt || isOver(pausedAt, config.pauseSeconds) ? 'open' : 'refused';
}

/** The count of closes in a row after one more, and whether this one is a refusal. */
export function countClose(stored: string | null | undefined): { closes: number; isRefusal: boolean } {
  const before = Number.parseInt(stored ?? '', 10) || 0;
  return { closes: before + 1, isRefusal: before >= PATIENCE };
}
