import { useRef, useState } from 'react';
import { readFailure, withReason } from '@/api/failure';
import { oneAtATime } from '@/api/oneAtATime';
import { retryOnce } from '@/api/retryOnce';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { LATE_WRITE_MS } from '@/app/sending/lostRequests';
import { EVENT_FEEDBACK_SUBMITTED } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { hasSleptSince } from '@/services/freshness';
import { pause, thisSession, whenSessionEnds } from '@/services/sessionSpan';
import { useUpdateAppRatingMutation } from '../documents.generated';
import { settleRating } from '../rating/ratingMemory';

export interface AppOpinion {
  /** One to five. */
  stars: number;
  /** What could be better, in the order in which it was tapped. */
  items: string[];
  feedback: string;
}

const NOT_SENT = 'Your feedback was not sent. Please try again later.';
const WITHOUT_CHANGES = 'Thank you! Your feedback has reached us, without what you have changed since.';
const UNKNOWN = 'We do not know yet whether your feedback has reached us. Please try again in a moment.';

export const NO_OPINION: AppOpinion = { stars: 0, items: [], feedback: '' };

/** Opinions whose answers got lost, which the server may yet store until then: over a newer one. */
let lost: { store: () => Promise<unknown>; until: number }[] = [];
let newest: (() => Promise<unknown>) | undefined;
whenSessionEnds(() => {
  lost = [];
});

/** The newest opinion is the one that stays; a prompt that was refused is one too. */
export async function storeNewest(store: () => Promise<unknown>): Promise<void> {
  newest = store;
  const noting = () =>
    store().catch((error) => {
      if (readFailure(error).kind === 'unreachable') lost.push({ store, until: Date.now() + LATE_WRITE_MS });
      throw error;
    });
  await oneAtATime('app rating', () => retryOnce(noting));
  const lastUntil = Math.max(0, ...lost.filter((one) => one.store !== store).map(({ until }) => until));
  const wait = lastUntil - Date.now();
  if (wait <= 0) return;
  pause(wait)
    // After a night aside there may be a newer one from another device.
    .then(() => newest === store && !hasSleptSince(lastUntil) && oneAtATime('app rating', store))
    .catch(console.debug);
}

/** A sheet that was closed meanwhile holds none any more. */
const isCorrected = (now: AppOpinion, sent: AppOpinion) =>
  now.stars > 0 &&
  (now.stars !== sent.stars || now.feedback !== sent.feedback || String(now.items) !== String(sent.items));

/**
 * Sends what the user thinks of the app, as it is on view. The answer is whether the server has it, and nothing was
 * changed meanwhile, which is still to be sent; if not, the user has been told.
 */
export function useSendRating(opinion: AppOpinion, extraInfo: () => object = () => ({})) {
  const [update] = useUpdateAppRatingMutation();
  const [isSending, setSending] = useState(false);
  const errorToast = useErrorToast();
  const onView = useRef(opinion);
  onView.current = opinion;
  const send = async (): Promise<boolean> => {
    const { stars, items, feedback } = opinion;
    const variables = { rating: stars, tags: items, feedback };
    const isSameSession = thisSession();
    setSending(true);
    const failure = await storeNewest(() => update({ variables })).then(() => undefined, readFailure);
    setSending(false);
    if (!failure) {
      errorToast.dismiss();
      // Whoever has rated the app, wherever that was, isn't asked to. A late answer is not for the next user's store.
      if (isSameSession()) await settleRating();
      const sent = { stars, feedback, itemsForImprov: items, ...extraInfo() };
      recordEvent({ eventName: EVENT_FEEDBACK_SUBMITTED, extraInfo: sent });
    } else if (failure.kind !== 'offline') {
      errorToast.show({ text: failure.kind === 'unreachable' ? UNKNOWN : withReason(NOT_SENT, failure.text) });
    }
    const isOutdated = !failure && isCorrected(onView.current, opinion);
    if (isOutdated) errorToast.show({ text: WITHOUT_CHANGES });
    return !failure && !isOutdated;
  };
  return { send, isSending };
}
