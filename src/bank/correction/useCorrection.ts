import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { GetPendingActionsDocument } from '@/api/documents/account.generated';
import { hasPending } from '@/app/accountDetails';
import { useNavigation } from '@/app/navigation/useNavigation';
import type { OnceRequests, Outcome, Refusal } from '@/app/onceSender';
import { useSendOnce } from '@/app/useSendOnce';
import { PendingActions } from '@/names/schemaEnums';
import { toast } from '@/platform/toast';

export const ARRIVAL_UNKNOWN = {
  title: 'We do not know yet whether your details have arrived',
  message: 'Please look at your bank account in a moment, before you send them again.',
};

/** For whoever has left the page meanwhile. */
const TOLD: Record<Outcome<object>['is'], string> = {
  done: 'Your bank details have arrived. Our support team will contact you.',
  refused: 'Your bank details were not taken. Please send them again.',
  unknown: `${ARRIVAL_UNKNOWN.title}.`,
};

const isUnderReview = (known: Parameters<typeof hasPending>[0] | null | undefined) =>
  hasPending(known ?? {}, PendingActions.OPS_APPROVAL_PENDING_FOR_BANK_DETAILS);

/**
 * Puts a correction of the bank account before the operations team. After a lost answer the user's pending actions tell
 * whether it has arrived, unless an earlier one was waiting there already.
 */
export function useCorrection<Asked extends unknown[]>(
  requests: Pick<OnceRequests<object, Asked>, 'send' | 'content'>,
) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const [ending, setEnding] = useState<Outcome<object>['is']>();
  const wasUnderReview = useRef(false);
  const { stage, send } = useSendOnce<object, Asked>({
    ...requests,
    name: 'bank correction',
    // The same details twice are one correction.
    isRepeatable: true,
    async look() {
      if (wasUnderReview.current) throw new Error('An earlier correction is waiting.');
      const { data } = await client.query({ query: GetPendingActionsDocument, fetchPolicy: 'no-cache' });
      return isUnderReview(data) ? {} : undefined;
    },
  });
  return {
    stage,
    ending,
    /** Gives back what the server objects to in the details themselves; the user corrects it and sends again. */
    async submit(...asked: Asked): Promise<Refusal | undefined> {
      wasUnderReview.current = isUnderReview(client.readQuery({ query: GetPendingActionsDocument }));
      const outcome = await send(...asked);
      if (outcome.is === 'dropped') return undefined;
      navigation.whileAway(() => toast.show({ text: TOLD[outcome.is], duration: 8000 }));
      if (outcome.is === 'refused' && outcome.answer) return outcome;
      setEnding(outcome.is);
      return undefined;
    },
  };
}
