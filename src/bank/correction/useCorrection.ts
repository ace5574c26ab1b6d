import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { GetPendingActionsDocument, GetUserDetailsDocument } from '@/api/documents/account.generated';
import { withReason } from '@/api/failure';
import { useNavigation } from '@/app/navigation/useNavigation';
import { type OnceRequests, type Outcome, type Refusal, refusalText } from '@/app/sending/onceSender';
import { useKeepChecking } from '@/app/sending/useKeepChecking';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { hasPending, isPennyDropPending } from '@/app/user/accountDetails';
import { PendingActions } from '@/names/schemaEnums';
import { toast } from '@/platform/toast';
import { PROMISE_VALID_MS } from '@/platform/toast/types';

const ARRIVAL_UNKNOWN = {
  title: 'We do not know yet whether your details have arrived',
  message: 'Please look at your bank account in a moment, before you send them again.',
};

const OTHER_PRIMARY =
  'Another account has become your primary one meanwhile, so nothing was sent. Please go back and look at it first.';

const VERIFIED =
  'Your bank account was verified meanwhile, so nothing was sent. Please send it again only if the account has to change.';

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

type Known = Parameters<typeof hasPending>[0] | null | undefined;

const isUnderReview = (known: Known) => hasPending(known ?? {}, PendingActions.OPS_APPROVAL_PENDING_FOR_BANK_DETAILS);

/** The account is in order by now: a correction would put it before the support again, and hold up payments. */
const isVerifiedSince = (before: Known, now: Known): boolean =>
  isPennyDropPending(before ?? {}) && Boolean(now) && !isPennyDropPending(now ?? {}) && !isUnderReview(now);

interface Requests<Asked extends unknown[]> extends Pick<OnceRequests<object, Asked>, 'send' | 'content'> {
  /** The number of the primary account that the user has seen and means. */
  replaces: string | undefined;
  /** The number that is to take its place, where that is what they correct. */
  becomes: (...asked: Asked) => string | null | undefined;
}

/**
 * Puts a correction of the primary bank account before the operations team. After a lost answer the user's pending
 * actions tell whether it has arrived, unless an earlier one was waiting there already.
 */
export function useCorrection<Asked extends unknown[]>({ replaces, becomes, ...requests }: Requests<Asked>) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const [ending, setEnding] = useState<Outcome<object>>();
  /** Before this press; read with its first request, since another device may have sent one. */
  const wasUnderReview = useRef<boolean>(undefined);
  /** Why nothing was sent. */
  const objection = useRef<string>(undefined);
  /** What the user had to do as far as they know. */
  const known = useRef<Known>(undefined);
  known.current ??= client.readQuery({ query: GetPendingActionsDocument });
  async function primaryNow(): Promise<string | null | undefined> {
    const { data } = await client.query({ query: GetUserDetailsDocument, fetchPolicy: 'network-only' });
    return data?.userDetails?.entity?.userBankDetails?.accountNo;
  }
  /** The server takes the primary account of the moment, which may be another one by now. */
  async function hasOtherPrimary(): Promise<boolean> {
    const stands = replaces && (await primaryNow().catch(() => undefined));
    return Boolean(stands && stands !== replaces);
  }
  /** Whoever waits for long may find that the support has approved it already. */
  async function isTakenOver(...asked: Asked): Promise<boolean> {
    const number = becomes(...asked);
    return Boolean(replaces && number && number !== replaces) && (await primaryNow()) === number;
  }
  async function objectionNow(): Promise<string | undefined> {
    if (await hasOtherPrimary()) return OTHER_PRIMARY;
    const asked = client.query({ query: GetPendingActionsDocument, fetchPolicy: 'no-cache' });
    const now = (await asked.catch(() => undefined))?.data;
    wasUnderReview.current ??= isUnderReview(now ?? client.readQuery({ query: GetPendingActionsDocument }));
    if (!isVerifiedSince(known.current, now)) return undefined;
    known.current = now;
    return VERIFIED;
  }
  const sent = useRef<Asked>(undefined);
  const { stage, send, checkAgain } = useSendOnce<object, Asked>({
    ...requests,
    name: 'bank correction',
    async send(...asked) {
      objection.current = await objectionNow();
      return objection.current ? null : requests.send(...asked);
    },
    // The same details twice are one correction.
    isIdempotent: true,
    async findResult(...asked) {
      if (wasUnderReview.current) throw new Error('An earlier correction is waiting.');
      const { data } = await client.query({ query: GetPendingActionsDocument, fetchPolicy: 'no-cache' });
      return isUnderReview(data) || (await isTakenOver(...asked)) ? {} : undefined;
    },
  });
  useKeepChecking(ending?.is === 'unknown', async () => {
    const outcome = sent.current && (await checkAgain(...sent.current));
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
      wasUnderReview.current = undefined;
      sent.current = asked;
      const outcome = await send(...asked);
      if (outcome.is === 'dropped') return undefined;
      if (outcome.is === 'refused' && objection.current) {
        toast.show({ text: objection.current, duration: 8000 });
        return undefined;
      }
      navigation.ifAway(() => {
        const validFor = outcome.is === 'done' ? PROMISE_VALID_MS : undefined;
        toast.show({ text: withReason(TOLD[outcome.is], refusalText(outcome)), duration: 8000, validFor });
      });
      // Nothing was sent, and the user knows why: the form stays with what was typed.
      if (outcome.is === 'refused' && outcome.isOffline) return undefined;
      if (outcome.is === 'refused' && outcome.answer) return outcome;
      setEnding(outcome);
      return undefined;
    },
  };
}
