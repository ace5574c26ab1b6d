import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef } from 'react';
import { GetAbFlagByNameDocument } from '@/api/documents/flags.generated';
import { InAppRatingUtils } from '@/app/messages/inAppRating';
import { useLatestResponse } from '@/app/reading/useLatestResponse';
import { EVENT_IOS_IN_APP_RATING_OPENED } from '@/names/events';
import { storeReview } from '@/platform/storeReview';
import { AbTestingUtils } from '@/services/abTesting';
import { recordEvent } from '@/services/analytics';
import { isAndroid, isiOS } from '@/services/platformChecks';
import { remoteConfig } from '@/services/remoteConfig';
import { HIGH_RATING } from '../feedback/starTexts';

const REVIEW_DELAY = 1000;

interface HighRating {
  /** The user has moved on to another screen, where the store's review dialog must not open. */
  isAway: boolean;
  onShare: () => void;
  onDone: () => void;
}

/** What follows a rating of four or five stars: sharing with friends, the store's review dialog, or nothing. */
export function useHighRating(stars: number, { isAway, onShare, onDone }: HighRating) {
  const latestIsAway = useRef(isAway);
  latestIsAway.current = isAway;
  const client = useApolloClient();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const sharingFlag = useLatestResponse(async () => {
    const variables = { flag: AbTestingUtils.constants.VONTRA_SOCIAL_MEDIA_SHARE_AB };
    const { data } = await client.query({ query: GetAbFlagByNameDocument, variables, fetchPolicy: 'network-only' });
    return Boolean(data?.getAbFlagByName?.abValue);
  });
  useEffect(() => {
    if (stars >= HIGH_RATING && sharingFlag.data === undefined) void sharingFlag.load();
  }, [stars]);

  const isShareTriggered = InAppRatingUtils.shouldShowShare();
  const mayShare = isShareTriggered && sharingFlag.data === true;

  const askStore = async () => {
    if (latestIsAway.current) return onDone();
    const isTaken = await storeReview.requestReview();
    if (isTaken && isiOS()) {
      const triggerPoint = InAppRatingUtils.getAppRatingMetaDataStr();
      recordEvent({ eventName: EVENT_IOS_IN_APP_RATING_OPENED, extraInfo: { triggerPoint } });
    }
    if (isTaken && isAndroid() && remoteConfig().appShareConfig?.inAppShareEnabled && isShareTriggered) onShare();
    else onDone();
  };

  const followUp = () => {
    const { appShareConfig, ratingConfig } = remoteConfig();
    if (isAndroid() && appShareConfig?.inAppShareEnabled && mayShare) return onShare();
    if (ratingConfig && !ratingConfig.isPlayStoreRatingEnabled) return onDone();
    timer.current = setTimeout(
      () =>
        askStore().catch((error) => {
          console.debug(error);
          onDone();
        }),
      REVIEW_DELAY,
    );
  };
  return { followUp, mayShare, isDeciding: sharingFlag.loading };
}
