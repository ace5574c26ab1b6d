import { useApolloClient, useReactiveVar } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';
import { InAppRatingUtils, setRatingBottomSheetOpen, setRatingITR, setRealSheetOpen } from '@/app/messages/inAppRating';
import { whenNothingHalfFilled } from '@/app/navigation/whenNothingHalfFilled';
import { useIsMounted } from '@/app/useIsMounted';
import { EVENT_BOTTOM_RATING_NUDGE_CHANGED, EVENT_FEEDBACK_SUBMITTED } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { GetAppRatingDocument } from '../documents.generated';
import { useStoreRating } from '../feedback/useSendRating';
import { enterRating, leaveRating, settleRating } from './ratingMemory';

export function endRating() {
  setRatingBottomSheetOpen(false);
  setRatingITR(false);
}

/** Handles the requests for a rating one after the other, and tells how to ask. */
export function useRatingPrompt() {
  const isRequested = useReactiveVar(setRatingBottomSheetOpen);
  const [promptType, setPromptType] = useState<'sheet' | 'nudge'>();
  const client = useApolloClient();
  const storing = useStoreRating();
  const queue = useRef(Promise.resolve());
  const isMounted = useIsMounted();

  const refuse = async () => {
    const { data } = await client.query({ query: GetAppRatingDocument, fetchPolicy: 'network-only' });
    // A refusal is stored as a rating of 0. It must not replace a rating that the user gave elsewhere.
    if (data?.appRating?.rating) return settle();
    if ((await storing.send({ rating: 0 })).is !== 'done') return;
    const triggerPoint = InAppRatingUtils.getAppRatingMetaDataStr();
    const extraInfo = { stars: 0, feedback: '', itemsForImprov: [], triggerPoint };
    recordEvent({ eventName: EVENT_FEEDBACK_SUBMITTED, extraInfo });
    await settle();
  };
  /** After a sign-out, a late response must not change what is stored for the next user. */
  const settle = async () => {
    if (isMounted.current) await settleRating();
  };

  const begin = async () => {
    await whenNothingHalfFilled();
    if (!isMounted.current || !setRatingBottomSheetOpen()) return;
    setRealSheetOpen(true);
    const next = setRatingITR() ? 'sheet' : await enterRating();
    if (!isMounted.current || !setRatingBottomSheetOpen()) return;
    setPromptType(next);
    if (!next) setRatingBottomSheetOpen(false);
    if (next !== 'nudge') return;
    const triggerPoint = InAppRatingUtils.getAppRatingMetaDataStr();
    const extraInfo = { label: 'Rating Bottom Sheet', state: 1, stars: 0, triggerPoint };
    recordEvent({ eventName: EVENT_BOTTOM_RATING_NUDGE_CHANGED, extraInfo });
  };
  const end = async () => {
    setPromptType(undefined);
    if (setRealSheetOpen() && (await leaveRating())) await refuse();
  };

  useEffect(() => {
    queue.current = queue.current.then(isRequested ? begin : end).catch(console.debug);
  }, [isRequested]);

  return { promptType, openSheet: () => setPromptType('sheet') };
}
