import { useApolloClient, useReactiveVar } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';
import { InAppRatingUtils, setRatingBottomSheetOpen, setRatingITR, setRealSheetOpen } from '@/app/messages/inAppRating';
import { whenNothingHalfFilled } from '@/app/navigation/whenNothingHalfFilled';
import { useIsOpen } from '@/app/useIsOpen';
import { EVENT_BOTTOM_RATING_NUDGE_CHANGED, EVENT_FEEDBACK_SUBMITTED } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { GetAppRatingDocument } from '../documents.generated';
import { useStoreRating } from '../feedback/useSendRating';
import { enterRating, leaveRating, settleRating } from './ratingMemory';

export function endRating() {
  setRatingBottomSheetOpen(false);
  setRatingITR(false);
}

/** Follows the requests for a rating, one after the other, and says how to ask. */
export function useRatingPrompt() {
  const isAsked = useReactiveVar(setRatingBottomSheetOpen);
  const [way, setWay] = useState<'sheet' | 'nudge'>();
  const client = useApolloClient();
  const storing = useStoreRating();
  const handling = useRef(Promise.resolve());
  const isOpen = useIsOpen();

  const refuse = async () => {
    const { data } = await client.query({ query: GetAppRatingDocument, fetchPolicy: 'network-only' });
    // There is one rating: whoever has given it elsewhere, and is tired of the question, takes nothing back.
    if (data?.appRating?.rating) return settle();
    if ((await storing.send({ rating: 0 })).is !== 'done') return;
    const triggerPoint = InAppRatingUtils.getAppRatingMetaDataStr();
    const extraInfo = { stars: 0, feedback: '', itemsForImprov: [], triggerPoint };
    recordEvent({ eventName: EVENT_FEEDBACK_SUBMITTED, extraInfo });
    await settle();
  };
  /** A late answer must not reach the store of whoever signs in next. */
  const settle = async () => {
    if (isOpen.current) await settleRating();
  };

  const begin = async () => {
    await whenNothingHalfFilled();
    if (!isOpen.current || !setRatingBottomSheetOpen()) return;
    setRealSheetOpen(true);
    const next = setRatingITR() ? 'sheet' : await enterRating();
    if (!isOpen.current || !setRatingBottomSheetOpen()) return;
    setWay(next);
    if (!next) setRatingBottomSheetOpen(false);
    if (next !== 'nudge') return;
    const triggerPoint = InAppRatingUtils.getAppRatingMetaDataStr();
    const extraInfo = { label: 'Rating Bottom Sheet', state: 1, stars: 0, triggerPoint };
    recordEvent({ eventName: EVENT_BOTTOM_RATING_NUDGE_CHANGED, extraInfo });
  };
  const end = async () => {
    setWay(undefined);
    if (setRealSheetOpen() && (await leaveRating())) await refuse();
  };

  useEffect(() => {
    handling.current = handling.current.then(isAsked ? begin : end).catch(console.debug);
  }, [isAsked]);

  return { way, openSheet: () => setWay('sheet') };
}
