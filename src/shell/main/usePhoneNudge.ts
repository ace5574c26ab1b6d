import { useEffect, useState } from 'react';
import { useOnReturn } from '@/api/onReturn';
import { useStorageFetch } from '@/app/reading/useStorageFetch';
import { DisplayPicAnimationEvent } from '@/home/feed/events';
import { MOBILE_NUDGE_VIEW_COUNT, MOBILE_VERIFICATION_SKIP_COUNT } from '@/names/storageKeys';
import { retrieveData, storeData } from '@/services/storage';
import { isPhoneVerified, phoneLookupDone } from '@/services/verifiedPhone';

/** The nudge shows in the first openings of the main screen only. */
const MAX_VIEWS = 3;
/** Skips are counted up to this. The start-up gate asks for the number only while there are none. */
const MAX_SKIPS = 3;

async function countSkip() {
  const skips = Number((await retrieveData(MOBILE_VERIFICATION_SKIP_COUNT)) || 0);
  if (skips < MAX_SKIPS) await storeData(MOBILE_VERIFICATION_SKIP_COUNT, String(skips + 1));
}

interface Options {
  isFocused: boolean;
  token: string | null | undefined;
}

/** Reminds a signed-in user whose phone is not verified. */
export function usePhoneNudge({ isFocused, token }: Options) {
  const { value: views } = useStorageFetch(MOBILE_NUDGE_VIEW_COUNT, 0, Number);
  const [isWanted, setWanted] = useState(false);
  const [isDismissed, setDismissed] = useState(false);

  useEffect(() => {
    if (views === undefined || views > MAX_VIEWS) return;
    storeData(MOBILE_NUDGE_VIEW_COUNT, String(views + 1)).catch(() => undefined);
  }, [views]);

  useEffect(() => {
    if (!isFocused || !token) return undefined;
    const check = async () => {
      await phoneLookupDone();
      const isVerified = await isPhoneVerified();
      setWanted(!isVerified);
      if (!isVerified) await countSkip();
    };
    const timer = setTimeout(() => check().catch(() => undefined), 0);
    return () => clearTimeout(timer);
  }, [isFocused, token]);

  useOnReturn(async () => {
    if (isWanted && (await isPhoneVerified())) setWanted(false);
  });

  useEffect(() => {
    if (isWanted) DisplayPicAnimationEvent.notifyChanged({ parentComponent: 'NewHome', shouldAnimate: false });
  }, [isWanted]);

  return {
    isWanted,
    isDue: isWanted && !isDismissed && views !== undefined && views < MAX_VIEWS,
    dismiss() {
      setDismissed(true);
      setWanted(false);
    },
  };
}
