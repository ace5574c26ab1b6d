import { useState } from 'react';
import { readFailure } from '@/api/failure';
import { inTurn } from '@/api/inTurn';
import { storeSurely } from '@/api/storeSurely';
import { EVENT_FEEDBACK_SUBMITTED } from '@/names/events';
import { toast } from '@/platform/toast';
import { recordEvent } from '@/services/analytics';
import { useUpdateAppRatingMutation } from '../documents.generated';

export interface AppOpinion {
  /** One to five. */
  stars: number;
  /** What could be better, in the order in which it was tapped. */
  items: string[];
  feedback: string;
}

const NOT_SENT = 'Something went wrong. Please try again later.';
const UNKNOWN = 'We do not know yet whether your feedback has reached us. Please try again in a moment.';

export const NO_OPINION: AppOpinion = { stars: 0, items: [], feedback: '' };

/** Sends what the user thinks of the app. The answer is whether the server has it; if not, the user has been told. */
export function useSendRating(extraInfo: () => object = () => ({})) {
  const [update] = useUpdateAppRatingMutation();
  const [isSending, setSending] = useState(false);
  const send = async ({ stars, items, feedback }: AppOpinion): Promise<boolean> => {
    const variables = { rating: stars, tags: items, feedback };
    setSending(true);
    // The newest opinion is the one that stays.
    const failure = await inTurn('app rating', () => storeSurely(() => update({ variables }))).then(
      () => undefined,
      readFailure,
    );
    setSending(false);
    if (!failure) {
      const sent = { stars, feedback, itemsForImprov: items, ...extraInfo() };
      recordEvent({ eventName: EVENT_FEEDBACK_SUBMITTED, extraInfo: sent });
    } else if (failure.kind !== 'told') toast.show({ text: failure.kind === 'unreachable' ? UNKNOWN : NOT_SENT });
    return !failure;
  };
  return { send, isSending };
}
