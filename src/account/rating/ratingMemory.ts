import {
  CONSECUTIVE_NUDGE_CLOSES,
  DEEP_SLEEP_START_TIME,
  PAUSE_START_TIME,
  RATING_SHEET_OPEN,
} from '@/names/storageKeys';
import { remoteConfig } from '@/services/remoteConfig';
import { removeItem, retrieveData, retrieveMultiData, storeData } from '@/services/storage';
import { countClose, ratingGate } from './ratingGate';

/**
 * Stores that the prompt opens, and resolves to how: as a sheet or a strip ("nudge"), or undefined if the user must not
 * be asked now.
 */
export async function enterRating(): Promise<'sheet' | 'nudge' | undefined> {
  const { ratingConfig } = remoteConfig();
  const [sleepsSince, pausedAt] = await retrieveMultiData([DEEP_SLEEP_START_TIME, PAUSE_START_TIME]);
  const gate = ratingGate(ratingConfig, { sleepsSince, pausedAt });
  if (gate === 'refused') {
    await storeData(RATING_SHEET_OPEN, 'false');
    return undefined;
  }
  const ended = gate === 'awake' ? [DEEP_SLEEP_START_TIME, CONSECUTIVE_NUDGE_CLOSES] : [];
  for (const key of [PAUSE_START_TIME, ...ended]) await removeItem(key);
  await storeData(RATING_SHEET_OPEN, 'true');
  return ratingConfig?.nudgeOnly || (await retrieveData(CONSECUTIVE_NUDGE_CLOSES)) ? 'nudge' : 'sheet';
}

/** Counts a prompt that was closed without a rating. Resolves to whether that counts as a refusal. */
export async function leaveRating(): Promise<boolean> {
  if ((await retrieveData(RATING_SHEET_OPEN)) !== 'true') return false;
  const { closes, isRefusal } = countClose(await retrieveData(CONSECUTIVE_NUDGE_CLOSES));
  await storeData(CONSECUTIVE_NUDGE_CLOSES, String(closes));
  await storeData(PAUSE_START_TIME, String(Date.now()));
  await storeData(RATING_SHEET_OPEN, 'false');
  return isRefusal;
}

/** Call it once the server has a rating: the long pause begins, and closing the prompt is no refusal any more. */
export async function settleRating(): Promise<void> {
  await storeData(DEEP_SLEEP_START_TIME, String(Date.now()));
  await storeData(RATING_SHEET_OPEN, 'false');
}
