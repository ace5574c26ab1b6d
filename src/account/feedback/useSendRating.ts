import { useApolloClient } from '@apollo/client/react';
import { useRef } from 'react';
import { AnsweredError, withReason } from '@/api/failure';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { needsNoMessage } from '@/app/sending/outcome';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { EVENT_FEEDBACK_SUBMITTED } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import {
  GetAppRatingDocument,
  UpdateAppRatingDocument,
  type UpdateAppRatingMutationVariables,
} from '../documents.generated';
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

/** Stores the user's one rating of the app. It is 0 if they don't want to be asked for one. */
export function useStoreRating() {
  const client = useApolloClient();
  return useSendOnce<object, [rating: UpdateAppRatingMutationVariables]>((variables) => ({
    name: 'app rating',
    isIdempotent: true,
    acceptsExisting: true,
    content: variables,
    async send() {
      return (await client.mutate({ mutation: UpdateAppRatingDocument, variables })).data?.updateAppRating;
    },
    async findResult() {
      const { rating, tags, feedback } = variables;
      const { data } = await client.query({ query: GetAppRatingDocument, fetchPolicy: 'no-cache' });
      const stored = data?.appRating;
      const isStored =
        stored?.rating === rating &&
        String(stored?.tags ?? '') === String(tags ?? '') &&
        (stored?.feedback ?? '') === (feedback ?? '');
      // It may still be stored later. The user reads that the outcome is unknown, rather than wait for a minute.
      if (!isStored) throw new AnsweredError('The rating is not stored yet');
      return {};
    },
  }));
}

/** Whether the user has changed the opinion while it was sent. A sheet that they have closed holds none any more. */
const isCorrected = (now: AppOpinion, sent: AppOpinion) =>
  now.stars > 0 &&
  (now.stars !== sent.stars || now.feedback !== sent.feedback || String(now.items) !== String(sent.items));

/**
 * Sends the opinion that is on the screen. Gives true if the server has stored it and the user has changed nothing
 * meanwhile. Otherwise a message has told the user.
 */
export function useSendRating(opinion: AppOpinion, extraInfo: () => object = () => ({})) {
  const { send: store, isBusy } = useStoreRating();
  const errorToast = useErrorToast();
  const latest = useRef(opinion);
  latest.current = opinion;
  const send = async (): Promise<boolean> => {
    const { stars, items, feedback } = opinion;
    const outcome = await store({ rating: stars, tags: items, feedback });
    if (outcome.is === 'done') {
      errorToast.dismiss();
      await settleRating();
      const sent = { stars, feedback, itemsForImprov: items, ...extraInfo() };
      recordEvent({ eventName: EVENT_FEEDBACK_SUBMITTED, extraInfo: sent });
    } else if (!needsNoMessage(outcome)) {
      errorToast.show({ text: outcome.is === 'unknown' ? UNKNOWN : withReason(NOT_SENT, outcome.text) });
    }
    const isOutdated = outcome.is === 'done' && isCorrected(latest.current, opinion);
    if (isOutdated) errorToast.show({ text: WITHOUT_CHANGES });
    return outcome.is === 'done' && !isOutdated;
  };
  return { send, isSending: isBusy };
}
