import { useEffect } from 'react';
import { InAppRatingUtils, setRatingBottomSheetOpen } from '@/app/messages/inAppRating';
import { DEEP_SLEEP_START_TIME, PAUSE_START_TIME } from '@/names/storageKeys';
import { getSeconds } from '@/services/dates';
import { remoteConfig } from '@/services/remoteConfig';
import { pause } from '@/services/sessionSpan';
import { removeItem, retrieveMultiData } from '@/services/storage';

const AFTER_START = 5000;

/** Asks for a rating again once the pause after the last request is over. */
async function endPause() {
  const { ratingConfig } = remoteConfig();
  if (!ratingConfig) return;
  const [sleepsSince, pausedAt] = await retrieveMultiData([DEEP_SLEEP_START_TIME, PAUSE_START_TIME]);
  const { pauseSeconds, relaunchSeconds = 0 } = ratingConfig;
  if (sleepsSince || !pausedAt || pauseSeconds === undefined || getSeconds(Number(pausedAt)) <= pauseSeconds) return;
  await removeItem(PAUSE_START_TIME);
  await pause(relaunchSeconds * 1000);
  setRatingBottomSheetOpen(true);
}

export function useRatingPause() {
  useEffect(() => {
    InAppRatingUtils.initAppRatingMeta();
    const timer = setTimeout(() => endPause().catch(console.debug), AFTER_START);
    return () => clearTimeout(timer);
  }, []);
}
