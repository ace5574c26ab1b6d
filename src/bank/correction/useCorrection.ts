import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { GetPendingActionsDocument, GetUserDetailsDocument } from '@/api/documents/account.generated';
import { withReason } from '@/api/failure';
import { hasPending } from '@/app/accountDetails';
import { useNavigation } from '@/app/navigation/useNavigation';
import { type OnceRequests, type Outcome, type Refusal, reasonOf } from '@/app/onceSender';
import { useLookOn } from '@/app/useLookOn';
import { useSendOnce } from '@/app/useSendOnce';
import { PendingActions } from '@/names/schemaEnums';
import { toast } from '@/platform/toast';

const ARRIVAL_UNKNOWN = {
  title: 'We do not know yet whether your details have arrived',
  message: 'Please look at your bank account in a moment, before you send them again.',
};

const OTHER_PRIMARY =
  'Another account has become your primary one meanwhile, so nothing was sent. Please go back and look at it first.';

/** For whoever has left the page meanwhile. */
const TOLD: Record<Outcome<object>['is'], string> = {
  done: 'Your bank details have arrived. Our support team will contact you.',
  refused: 'Your bank details were not taken. Please send them again.',
  unknown: `${ARRIVAL_UNKNOWN.title}.`,
};

/** What to say in place of the form; nothing of what has arrived. The server's reason, where it has given one. */
function troubleOf(outcome: Outcome<object>): { title?: string; message?: string } | undefined {
  if (outcome.is === 'done') return undefined;
  return outcome.is === 'unknown' ? ARRIVAL_UNKNOWN : { message: outcome.text };
}

const isUnderReview = (known: Parameters<typeof hasPending>[0] | null | undefined) =>
  hasPending(known ?? {}, PendingActions.OPS_APPROVAL_PENDING_FOR_BANK_DETAILS);

interface Requests<Asked extends unknown[]> extends Pick<OnceRequests<object, Asked>, 'send' | 'content'> {
  /** The number of the primary account that the user has seen and means. */
  replaces: string | undefined;
}

/**
 * Puts a correction of the primary bank account before the operations team. After a lost answer the user's pending
 * actions tell whether it has arrived, unless an earlier one was waiting there already.
 */
export function useCorrection<Asked extends unknown[]>({ replaces, ...requests }: Requests<Asked>) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const [ending, setEnding] = useState<Outcome<object>>();
  const wasUnderReview = useRef(false);
  const isOther = useRef(false);
  /** The server takes the primary account of the moment, which may be another one by now. */
  async function hasOtherPrimary(): Promise<boolean> {
    if (!replaces) return false;
    const asked = client.query({ query: GetUserDetailsDocument, fetchPolicy: 'network-only' });
    const stands = (await asked.catch(() => undefined))?.data?.userDetails?.entity.userBankDetails?.accountNo;
    return Boolean(stands && stands !== replaces);
  }
  const sent = useRef<Asked>(undefined);
  const { stage, send, lookAgain } = useSendOnce<object, Asked>({
    ...requests,
    name: 'bank correction',
    async send(...asked) {
      isOther.current = await hasOtherPrimary();
      return isOther.current ? null : requests.send(...asked);
    },
    // The same details twice are one correction.
    isRepeatable: true,
    async look() {
      if (wasUnderReview.current) throw new Error('An earlier correction is waiting.');
      const { data } = await client.query({ query: GetPendingActionsDocument, fetchPolicy: 'no-cache' });
      return isUnderReview(data) ? {} : undefined;
    },
  });
  useLookOn(ending?.is === 'unknown', async () => {
    const outcome = sent.current && (await lookAgain(...sent.current));
    if (outcome && outcome.is !== 'dropped' && outcome.is !== 'unknown') setEnding(outcome);
  });
  return {
    stage,
    isDone: ending?.is === 'done',
    trouble: ending && troubleOf(ending),
    /** From the page that tells of a failure, back to the form as it was filled in. */
    dropTrouble: () => setEnding(undefined),
    /** Gives back what the server objects to in the details themselves; the user corrects it and sends again. */
    async submit(...asked: Asked): Promise<Refusal | undefined> {
      wasUnderReview.current = isUnderReview(client.readQuery({ query: GetPendingActionsDocument }));
      sent.current = asked;
      const outcome = await send(...asked);
      if (outcome.is === 'dropped') return undefined;
      if (outcome.is === 'refused' && isOther.current) {
        toast.show({ text: OTHER_PRIMARY, duration: 8000 });
        return undefined;
      }
      navigation.whileAway(() => toast.show({ text: withReason(TOLD[outcome.is], reasonOf(outcome)), duration: 8000 }));
      // Nothing was sent, and the user knows why: the form stays with what was typed.
      if (outcome.is === 'refused' && outcome.isTold) return undefined;
      if (outcome.is === 'refused' && outcome.answer) return outcome;
      setEnding(outcome);
      return undefined;
    },
  };
}
