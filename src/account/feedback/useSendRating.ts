import { useState } from 'react';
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

export const NO_OPINION: AppOpinion = { stars: 0, items: [], feedback: '' };

/** Sends what the user thinks of the app. The answer is whether the server has it; if not, the user has been told. */
export function useSendRating(extraInfo: () => object = () => ({})) {
  const [update] = useUpdateAppRatingMutation();
  const [isSending, setSending] = useState(false);
  const send = async ({ stars, items, feedback }: AppOpinion): Promise<boolean> => {
    const variables = { rating: stars, tags: items, feedback };
    setSending(true);
    // The newest opinion is the one that stays.
    const isSaved = await inTurn('app rating', () => storeSurely(() => update({ variables }))).then(
      () => true,
      () => false,
    );
    setSending(false);
    if (isSaved) {
      const sent = { stars, feedback, itemsForImprov: items, ...extraInfo() };
      recordEvent({ eventName: EVENT_FEEDBACK_SUBMITTED, extraInfo: sent });
    } else toast.show({ text: 'Something went wrong. Please try again later.' });
    return isSaved;
  };
  return { send, isSending };
}
