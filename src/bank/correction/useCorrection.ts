import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { GetPendingActionsDocument, GetUserDetailsDocument } from '@/api/documents/account.generated';
import { AnsweredError, withReason } from '@/api/failure';
import { useNavigation } from '@/app/navigation/useNavigation';
import { type Outcome, type Refusal, refusalText } from '@/app/sending/outcome';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { hasPending, isPennyDropPending } from '@/app/user/accountDetails';
import { PendingActions } from '@/names/schemaEnums';
import { toast } from '@/platform/toast';
import { STATUS_VALID_MS } from '@/platform/toast/types';

const ARRIVAL_UNKNOWN = {
  title: 'We do not know yet whether your details have arrived',
  message: 'Please look at your bank account in a moment, before you send them again.',
};

const OTHER_PRIMARY =
  'Another account has become your primary one meanwhile, so nothing was sent. Please go back and look at it first.';

const VERIFIED =
  'Your bank account was verified meanwhile, so nothing was sent. Please send it again only if the account has to change.';

/** For a user who has left the page. */
const TOASTS: Record<Outcome<object>['is'], string> = {
  done: 'Your bank details have arrived. Our support team will contact you.',
  refused: 'Your bank details were not taken. Please send them again.',
  unknown: `${ARRIVAL_UNKNOWN.title}.`,
};

/** The error page's texts; undefined if the details have arrived. */
function troubleOf(outcome: Outcome<object>): { title?: string; message?: string } | undefined {
  if (outcome.is === 'done') return undefined;
  return outcome.is === 'unknown' ? ARRIVAL_UNKNOWN : { message: outcome.text };
}

type Actions = Parameters<typeof hasPending>[0] | null | undefined;

const isUnderReview = (user: Actions) => hasPending(user ?? {}, PendingActions.OPS_APPROVAL_PENDING_FOR_BANK_DETAILS);

/** Whether the account was verified meanwhile. A correction would have it reviewed again, which holds up payments. */
const isVerifiedSince = (before: Actions, now: Actions): boolean =>
  isPennyDropPending(before ?? {}) && Boolean(now) && !isPennyDropPending(now ?? {}) && !isUnderReview(now);

interface Requests<Asked extends unknown[]> {
  send: (...asked: Asked) => Promise<object | null | undefined>;
  /** What the user sends. */
  content?: (...asked: Asked) => unknown;
  /** The number of the primary account that the user wants to correct. */
  replaces: string | undefined;
  /** The new number, if that is what the user corrects. */
  becomes: (...asked: Asked) => string | null | undefined;
}

/**
 * Sends a correction of the primary bank account to the operations team. After a lost response the user's pending
 * actions tell whether it has arrived, unless an earlier one was already waiting there.
 */
export function useCorrection<Asked extends unknown[]>({ replaces, becomes, content, send }: Requests<Asked>) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const [ending, setEnding] = useState<Outcome<object>>();
  /** Whether a correction was already waiting before this press, for example from another device. */
  const wasUnderReview = useRef<boolean>(undefined);
  /** Why nothing was sent. */
  const objection = useRef<string>(undefined);
  /** The pending actions that the user has seen. */
  const lastActions = useRef<Actions>(undefined);
  lastActions.current ??= client.readQuery({ query: GetPendingActionsDocument });
  async function primaryNow(): Promise<string | null | undefined> {
    const { data } = await client.query({ query: GetUserDetailsDocument, fetchPolicy: 'network-only' });
    return data?.userDetails?.entity?.userBankDetails?.accountNo;
  }
  /** Whether another account has become the primary one. The server would correct that one. */
  async function hasOtherPrimary(): Promise<boolean> {
    const primary = replaces && (await primaryNow().catch(() => undefined));
    return Boolean(primary && primary !== replaces);
  }
  /** Whether the support has already approved the correction, as it may during a long wait. */
  async function isTakenOver(...asked: Asked): Promise<boolean> {
    const number = becomes(...asked);
    return Boolean(replaces && number && number !== replaces) && (await primaryNow()) === number;
  }
  async function objectionNow(): Promise<string | undefined> {
    if (await hasOtherPrimary()) return OTHER_PRIMARY;
    const asked = client.query({ query: GetPendingActionsDocument, fetchPolicy: 'no-cache' });
    const now = (await asked.catch(() => undefined))?.data;
    wasUnderReview.current ??= isUnderReview(now ?? client.readQuery({ query: GetPendingActionsDocument }));
    if (!isVerifiedSince(lastActions.current, now)) return undefined;
    lastActions.current = now;
    return VERIFIED;
  }
  const tell = (outcome: Outcome<object>) => {
    const validFor = outcome.is === 'done' ? STATUS_VALID_MS : undefined;
    toast.show({ text: withReason(TOASTS[outcome.is], refusalText(outcome)), duration: 8000, validFor });
  };
  const correction = useSendOnce<object, Asked>((...asked) => ({
    name: 'bank correction',
    content: content?.(...asked),
    async send() {
      objection.current = await objectionNow();
      return objection.current ? null : send(...asked);
    },
    // Sending the same details twice makes one correction.
    isIdempotent: true,
    async findResult() {
      if (wasUnderReview.current) throw new AnsweredError('An earlier correction is waiting.');
      const { data } = await client.query({ query: GetPendingActionsDocument, fetchPolicy: 'no-cache' });
      return isUnderReview(data) || (await isTakenOver(...asked)) ? {} : undefined;
    },
    onKnown(outcome) {
      // The user has returned to the form.
      if (!ending) return tell(outcome);
      setEnding(outcome);
      navigation.ifAway(() => tell(outcome));
    },
  }));
  return {
    stage: correction.stage,
    isDone: ending?.is === 'done',
    trouble: ending && troubleOf(ending),
    /** Returns from the error page to the form, which keeps its values. */
    dropTrouble: () => setEnding(undefined),
    /** Resolves with the server's objection to the details, which the user can correct; otherwise undefined. */
    async submit(...asked: Asked): Promise<Refusal | undefined> {
      wasUnderReview.current = undefined;
      const outcome = await correction.send(...asked);
      if (outcome.is === 'dropped') return undefined;
      if (outcome.is === 'refused' && objection.current) {
        toast.show({ text: objection.current, duration: 8000 });
        return undefined;
      }
      navigation.ifAway(() => tell(outcome));
      // Nothing was sent, and the user has read why. The form keeps its values.
      if (outcome.is === 'refused' && outcome.isOffline) return undefined;
      if (outcome.is === 'refused' && outcome.answer) return outcome;
      setEnding(outcome);
      return undefined;
    },
  };
}
