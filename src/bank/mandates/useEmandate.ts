import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { GetPendingActionsDocument } from '@/api/documents/account.generated';
import {
  type CreateMandateMutation,
  GetMandatesDocument,
  ProcessMandateDocument,
} from '@/api/documents/mandates.generated';
import { readFailure, UNREACHABLE_TEXT } from '@/api/failure';
import { useRefetchScreen } from '@/api/onReturn';
import { refetchQueries } from '@/api/prefetch';
import { retryOnce } from '@/api/retryOnce';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { withNumber, withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { askAgain } from '@/app/sending/inTurn';
import type { OnceStage } from '@/app/sending/screenSender';
import { useKeepChecking } from '@/app/sending/useKeepChecking';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { unreported } from '@/invest/payment/unreported';
import { UseCase } from '@/names/schemaEnums';
import { gateway } from '@/platform/gateway';
import { UnknownCheckoutOutcome } from '@/platform/gateway/CheckoutError';
import type { GatewayCheckoutOptions } from '@/platform/gateway/types';
import { network } from '@/platform/network';
import { toast } from '@/platform/toast';
import { rupees } from '@/services/rupeeFormat';
import { pause, whenSessionEnds, whileSessionLasts } from '@/services/sessionSpan';
import { toastUntilKnown } from './toastUntilKnown';
import { watchMandates } from './watchMandates';

export type MandateCheckout = NonNullable<NonNullable<CreateMandateMutation['createMandate']>['checkoutParams']>;

/** Whether the mandate was set up, and its id. */
export interface MandateOutcome {
  success: boolean;
  externalId?: string | null;
}

/** What the user has chosen: the highest amount, and the account that pays. */
export interface MandateWish {
  amount: number;
  payer: {
    id: number;
    bankCode?: string | null;
    nameOfBank?: string | null;
    accountNo?: string | null;
    /** The last digits of its number, if the user has another account at the same bank. */
    endsIn?: string;
  };
  /** Tells a user who has left before the end that what they need the mandate for is not done. */
  openEnd?: string;
}

interface Requests {
  /** Has the server create a mandate. Creating it twice does no harm, since only the bank's approval makes it valid. */
  create: (wish: MandateWish) => Promise<MandateCheckout | null | undefined>;
  useCase?: UseCase;
  /** `wish` is what this mandate was started with. The user may have chosen something else since. */
  onOutcome: (outcome: MandateOutcome, wish: MandateWish) => void;
}

/** "left": the user has left the bank's checkout, or it has refused. "unknown": the outcome is not known yet. */
export type MandateTrouble = 'left' | 'unknown';

/** For a user who has left the screen. It names the mandate, since they may have started another one since. */
export function tellMandate(success: boolean, { amount, payer, openEnd = '' }: MandateWish): void {
  const bank = withNumber(payer.nameOfBank, payer.endsIn, payer.endsIn?.length);
  const mandate = `Your mandate of ${rupees(amount, { tight: true })} for ${bank || 'your bank account'}`;
  if (success) toast.show({ text: `${mandate} is set up. ${openEnd}`.trim(), type: 'success', duration: 8000 });
  else toast.show({ text: `${mandate} could not be set up.`, type: 'danger', duration: 8000 });
}

const UNKNOWN = 'We do not know yet whether your mandate is set up. Please look at your mandates in a while.';

const CHECK_EVERY_MS = 5000;

const NOT_BEGUN = 'Something went wrong. Please try again later.';

/** A mandate that is being set up, with its progress. */
interface PendingMandate {
  wish: MandateWish;
  useCase: UseCase;
  checkout: MandateCheckout;
  /** Set once the checkout was opened. */
  watch?: ReturnType<typeof watchMandates>;
  /** Set once the bank has authorised the mandate. */
  paymentId?: string;
  /** While a press, perhaps on another screen, waits for the outcome and will tell it. */
  isAwaited?: boolean;
}

/**
 * The newest mandate of each account whose outcome is not known yet, by the account's id. It is kept when its screen is
 * closed, so that no second mandate is started from another screen.
 */
const pendingMandates = new Map<number, PendingMandate>();
whenSessionEnds(() => pendingMandates.clear());

function forget(pending: PendingMandate): void {
  const { id } = pending.wish.payer;
  if (pendingMandates.get(id) === pending) pendingMandates.delete(id);
}

const checkoutOptions = ({ checkout, wish: { payer } }: PendingMandate): GatewayCheckoutOptions => ({
  currency: 'INR',
  // The server counts in paise here.
  amount: Number(checkout.amount),
  contact: checkout.prefill?.contact ?? '',
  email: checkout.prefill?.email ?? '',
  description: checkout.name ?? '',
  order_id: checkout.orderId ?? '',
  key_id: checkout.key ?? '',
  recurring: checkout.recurring ?? undefined,
  method: 'emandate',
  ...(payer.bankCode ? { bank: payer.bankCode } : null),
  customer_id: checkout.customerId ?? undefined,
});

/**
 * Sets up a mandate: the server begins it, the bank's checkout authorises it, and the server then completes it.
 */
export function useEmandate({ create, useCase = UseCase.DIRECT, onOutcome }: Requests) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const refetchScreen = useRefetchScreen();
  const errorToast = useErrorToast();
  const [stage, setStage] = useState<OnceStage>('idle');
  const [trouble, setTrouble] = useState<MandateTrouble>();
  /** The mandate that has stopped. A retry continues it. */
  const stopped = useRef<PendingMandate>(undefined);
  const wanted = useRef<MandateWish>(undefined);
  const isRunning = useRef(false);

  const named = ({ payer }: MandateWish, text: string) =>
    withSubject(navigation, withNumber(payer.nameOfBank, payer.accountNo, payer.endsIn?.length), text);
  const complete = async ({ paymentId, useCase }: PendingMandate) => {
    const variables = { paymentId, useCase };
    return (await client.mutate({ mutation: ProcessMandateDocument, variables })).data?.processMandate;
  };
  const completionOf = (pending: PendingMandate) => ({
    name: 'mandate payment',
    subject: pending.paymentId,
    send: () => complete(pending),
    // The same payment always gives the same mandate.
    isIdempotent: true,
    findResult: () =>
      complete(pending).catch((error) => {
        if (readFailure(error).kind === 'refused') return undefined;
        throw error;
      }),
  });
  const completion = useSendOnce(completionOf);

  const conclude = (pending: PendingMandate, { success }: MandateOutcome) => {
    forget(pending);
    if (pending.paymentId) void unreported.settle(pending.paymentId);
    if (success) refetchQueries(client, [GetMandatesDocument, GetPendingActionsDocument]);
  };
  /**
   * Ends a mandate. False if it is an earlier one with a lower limit than the user wants now: a toast tells its
   * outcome, and the wanted one is still to be set up.
   */
  const end = (pending: PendingMandate, outcome: MandateOutcome): boolean => {
    conclude(pending, outcome);
    const isAnswer = pending.wish.amount >= (wanted.current?.amount ?? 0);
    if (isAnswer) onOutcome(outcome, pending.wish);
    else tellMandate(outcome.success, pending.wish);
    return isAnswer;
  };
  const stop = (pending: PendingMandate, why: MandateTrouble) => {
    stopped.current = pending;
    setTrouble(why);
    if (pending.paymentId) unreported.leave(pending.paymentId);
    if (why === 'unknown') navigation.ifAway(() => void tellLater(pending));
  };

  /** The outcome of a mandate, if it is known by now; otherwise undefined. */
  async function checkAgain(pending: PendingMandate): Promise<MandateOutcome | undefined> {
    if (pending.paymentId) {
      const outcome = await askAgain(completionOf(pending));
      if (outcome.is === 'done') return { success: true, externalId: outcome.answer.externalId };
      return outcome.is === 'refused' && !outcome.isOffline ? { success: false } : undefined;
    }
    const externalId = await pending.watch?.find();
    return externalId ? { success: true, externalId } : undefined;
  }

  /** False if another press or another screen has already found out the outcome, or is about to. */
  const isOpen = (pending: PendingMandate) =>
    pendingMandates.get(pending.wish.payer.id) === pending && !pending.isAwaited;

  /** For a user who does not wait on the sheet: tells the outcome in a toast once it is known. */
  async function tellLater(pending: PendingMandate): Promise<void> {
    if (!isOpen(pending)) return;
    let outcome: MandateOutcome | undefined;
    const isKnown = async () => {
      outcome = await checkAgain(pending);
      return outcome !== undefined || !isOpen(pending);
    };
    if (!(await toastUntilKnown(named(pending.wish, UNKNOWN), isKnown))) {
      // The message that there is no connection may have taken the place of this one.
      while (network.current() === 'offline') await pause(CHECK_EVERY_MS);
      // The user has tried again meanwhile: the sheet finds out the outcome, and leads on.
      if (stopped.current === pending && navigation.isFocused()) return;
      await isKnown();
    }
    if (!outcome || !isOpen(pending) || isRunning.current) return;
    if (stopped.current === pending) setTrouble(undefined);
    conclude(pending, outcome);
    tellMandate(outcome.success, pending.wish);
  }

  useKeepChecking(trouble === 'unknown', async () => {
    const pending = stopped.current;
    const outcome = pending && (await checkAgain(pending));
    if (!outcome || stopped.current !== pending || !isOpen(pending) || isRunning.current) return;
    setTrouble(undefined);
    end(pending, outcome);
  });

  /** Finds out the outcome of a checkout. False if the wanted mandate is still to be set up. */
  async function settle(pending: PendingMandate): Promise<boolean> {
    if (pending.paymentId) {
      pending.isAwaited = true;
      const outcome = await completion.send(pending);
      pending.isAwaited = false;
      if (outcome.is === 'done') return end(pending, { success: true, externalId: outcome.answer.externalId });
      if (outcome.is === 'refused' && !outcome.isOffline) return end(pending, { success: false });
      stop(pending, 'unknown');
      return true;
    }
    // The bank may have sent the result to the server, but not to the app.
    setStage('checking');
    const externalId = await pending.watch?.find().finally(() => setStage('idle'));
    return externalId !== undefined && end(pending, { success: true, externalId });
  }

  async function openCheckout(pending: PendingMandate, watch = pending.watch): Promise<void> {
    pendingMandates.set(pending.wish.payer.id, pending);
    pending.watch = watch;
    try {
      const paymentId = (await whileSessionLasts(gateway.open(checkoutOptions(pending)))).razorpay_payment_id;
      pending.paymentId = paymentId;
      await unreported.note(paymentId, { mandate: { paymentId, useCase: pending.useCase } });
    } catch (error) {
      if (error instanceof UnknownCheckoutOutcome) {
        if (!(await settle(pending))) stop(pending, 'unknown');
        return;
      }
      forget(pending);
      return stop(pending, 'left');
    }
    await settle(pending);
  }

  async function begin(wish: MandateWish): Promise<void> {
    let checkout: MandateCheckout | null | undefined;
    // Notes the existing mandates before the checkout opens: a new one is recognized by not being among them.
    const watch = watchMandates(client, { accountNo: wish.payer.accountNo, limit: wish.amount });
    setStage('sending');
    try {
      checkout = await retryOnce(() => create(wish), navigation.isFocused);
      if (!checkout) throw new Error('The answer holds no checkout');
    } catch (error) {
      const failure = readFailure(error);
      const text = failure.kind === 'refused' ? failure.text || NOT_BEGUN : UNREACHABLE_TEXT;
      if (failure.kind !== 'offline') errorToast.show({ text: named(wish, text), type: 'danger', position: 'bottom' });
      // The account may have been deleted meanwhile.
      if (failure.kind === 'refused') refetchScreen();
      return;
    } finally {
      setStage('idle');
    }
    errorToast.dismiss();
    const pending = { wish, useCase, checkout };
    pendingMandates.set(wish.payer.id, pending);
    // A link or a notification may have opened another screen, above which the bank's page must not open.
    await new Promise<void>((resolve) => navigation.whenFocused(resolve));
    // If another mandate was started for this account on that screen, it replaces this one.
    if (pendingMandates.get(wish.payer.id) === pending) await openCheckout(pending, watch);
  }

  /** Finds out first whether the bank has authorised the earlier mandate, then continues it or starts a new one. */
  async function pursue(wish: MandateWish, earlier: PendingMandate | undefined): Promise<void> {
    wanted.current = wish;
    const isConfirming = earlier?.watch !== undefined;
    // It was forgotten when the user left its checkout.
    if (isConfirming) pendingMandates.set(wish.payer.id, earlier);
    if (isConfirming && (await settle(earlier))) return;
    // The user has left meanwhile. The bank's page must not open above another screen.
    if (isConfirming && isOpen(earlier) && !navigation.isFocused()) return stop(earlier, 'unknown');
    // Reopens the checkout of the same order, which can't be confirmed twice.
    if (isConfirming && earlier.wish.amount === wish.amount) await openCheckout(earlier);
    else await begin(wish);
  }

  const once =
    <Args extends unknown[]>(step: (...args: Args) => Promise<void>) =>
    async (...args: Args) => {
      if (isRunning.current) return;
      isRunning.current = true;
      setTrouble(undefined);
      await step(...args).finally(() => {
        isRunning.current = false;
      });
    };
  return {
    start: once((wish: MandateWish) => pursue(wish, pendingMandates.get(wish.payer.id))),
    /** Continues after `trouble`. */
    retry: once(async () => {
      if (wanted.current && stopped.current) await pursue(wanted.current, stopped.current);
    }),
    trouble,
    dropTrouble() {
      const pending = stopped.current;
      stopped.current = undefined;
      setTrouble(undefined);
      if (trouble === 'unknown' && pending) void tellLater(pending);
    },
    isCreating: stage === 'sending',
    stage: completion.stage === 'idle' ? stage : completion.stage,
  };
}
