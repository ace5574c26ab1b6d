import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { GetPendingActionsDocument } from '@/api/documents/account.generated';
import {
  type CreateMandateMutation,
  GetMandatesDocument,
  ProcessMandateDocument,
} from '@/api/documents/mandates.generated';
import { readFailure, UNREACHABLE_TEXT } from '@/api/failure';
import { useReadAgain } from '@/api/onReturn';
import { refetchQueries } from '@/api/prefetch';
import { retryOnce } from '@/api/retryOnce';
import { toastUntilKnown } from '@/app/messages/toastUntilKnown';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { withNumber, withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import type { OnceStage } from '@/app/sending/onceSender';
import { useKeepChecking } from '@/app/sending/useKeepChecking';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { unreported } from '@/invest/payment/unreported';
import { UseCase } from '@/names/schemaEnums';
import { gateway } from '@/platform/gateway';
import { UnknownCheckoutOutcome } from '@/platform/gateway/CheckoutError';
import type { GatewayCheckoutOptions } from '@/platform/gateway/types';
import { toast } from '@/platform/toast';
import { rupees } from '@/services/rupeeFormat';
import { whenSessionEnds, whileSessionLasts } from '@/services/sessionSpan';
import { watchMandates } from './watchMandates';

export type MandateCheckout = NonNullable<NonNullable<CreateMandateMutation['createMandate']>['checkoutParams']>;

/** What the bank was asked for, and what became of it. */
export interface MandateOutcome {
  success: boolean;
  externalId?: string | null;
}

/** What the user has decided: how much at most, and from which account. */
export interface MandateWish {
  amount: number;
  payer: {
    id: number;
    bankCode?: string | null;
    nameOfBank?: string | null;
    accountNo?: string | null;
    /** Of its number, where the user has another account at the bank. */
    endsIn?: string;
  };
}

interface Requests {
  /** Has the server begin a mandate. It exists once the bank has agreed, so one that is begun twice does no harm. */
  create: (wish: MandateWish) => Promise<MandateCheckout | null | undefined>;
  useCase?: UseCase;
  /** `wish` is what this mandate was begun with, whatever has been chosen since. */
  onOutcome: (outcome: MandateOutcome, wish: MandateWish) => void;
}

/** "left": the bank's checkout was left or has refused. "unknown": nobody could say yet whether the mandate stands. */
export type MandateTrouble = 'left' | 'unknown';

/** For whoever has left the screen that asked for it, and may have begun another one since. */
export function tellMandate(success: boolean, { amount, payer }: MandateWish): void {
  const bank = payer.endsIn ? `${payer.nameOfBank}, ${payer.endsIn}` : payer.nameOfBank;
  const mandate = `Your mandate of ${rupees(amount, { tight: true })} for ${bank || 'your bank account'}`;
  if (success) toast.show({ text: `${mandate} is set up.`, type: 'success', duration: 8000 });
  else toast.show({ text: `${mandate} could not be set up.`, type: 'danger', duration: 8000 });
}

const UNKNOWN = 'We do not know yet whether your mandate is set up. Please look at your mandates in a while.';

const NOT_BEGUN = 'Something went wrong. Please try again later.';

/** A mandate on its way, with how far it came. */
interface Begun {
  wish: MandateWish;
  useCase: UseCase;
  checkout: MandateCheckout;
  /** Once its checkout was opened. */
  watch?: ReturnType<typeof watchMandates>;
  /** The bank has agreed. */
  paymentId?: string;
}

/**
 * The newest one of each account whose end nobody knows yet, by the account's id. It outlives its screen, so that
 * another one does not begin a second.
 */
const open = new Map<number, Begun>();
whenSessionEnds(() => open.clear());

function forget(begun: Begun): void {
  const { id } = begun.wish.payer;
  if (open.get(id) === begun) open.delete(id);
}

const checkoutOptions = ({ checkout, wish: { payer } }: Begun): GatewayCheckoutOptions => ({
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
  const readAgain = useReadAgain();
  const errorToast = useErrorToast();
  const [stage, setStage] = useState<OnceStage>('idle');
  const [trouble, setTrouble] = useState<MandateTrouble>();
  /** A second try goes on from where this one has stopped. */
  const stopped = useRef<Begun>(undefined);
  const wanted = useRef<MandateWish>(undefined);
  const isRunning = useRef(false);

  const named = ({ payer }: MandateWish, text: string) =>
    withSubject(navigation, withNumber(payer.nameOfBank, payer.accountNo, payer.endsIn?.length), text);
  const complete = async ({ paymentId, useCase }: Begun) => {
    const variables = { paymentId, useCase };
    return (await client.mutate({ mutation: ProcessMandateDocument, variables })).data?.processMandate;
  };
  const completion = useSendOnce({
    name: 'mandate payment',
    subject: ({ paymentId = '' }: Begun) => paymentId,
    send: complete,
    // The same payment always gives the same mandate.
    isIdempotent: true,
    findResult: (begun) =>
      complete(begun).catch((error) => {
        if (readFailure(error).kind === 'refused') return undefined;
        throw error;
      }),
  });

  const conclude = (begun: Begun, { success }: MandateOutcome) => {
    forget(begun);
    if (begun.paymentId) void unreported.settle(begun.paymentId);
    if (success) refetchQueries(client, [GetMandatesDocument, GetPendingActionsDocument]);
  };
  /** False for an earlier one that allows less than is wanted now: it is told, and is no answer. */
  const end = (begun: Begun, outcome: MandateOutcome): boolean => {
    conclude(begun, outcome);
    const isAnswer = begun.wish.amount >= (wanted.current?.amount ?? 0);
    if (isAnswer) onOutcome(outcome, begun.wish);
    else tellMandate(outcome.success, begun.wish);
    return isAnswer;
  };
  const stop = (begun: Begun, why: MandateTrouble) => {
    stopped.current = begun;
    setTrouble(why);
    if (begun.paymentId) unreported.leave(begun.paymentId);
    if (why === 'unknown') navigation.ifAway(() => void tellLater(begun));
  };

  /** What has become by now of one that was in doubt. Nothing as long as nobody can say. */
  async function checkAgain(begun: Begun): Promise<MandateOutcome | undefined> {
    if (begun.paymentId) {
      const outcome = await completion.checkAgain(begun);
      if (outcome.is === 'done') return { success: true, externalId: outcome.answer.externalId };
      return outcome.is === 'refused' && !outcome.isOffline ? { success: false } : undefined;
    }
    const externalId = await begun.watch?.find();
    return externalId ? { success: true, externalId } : undefined;
  }

  /** Another press, or another screen, may have heard of it first. */
  const isOpen = (begun: Begun) => open.get(begun.wish.payer.id) === begun;

  /** For whoever does not wait at the sheet. */
  async function tellLater(begun: Begun): Promise<void> {
    if (!isOpen(begun)) return;
    let outcome: MandateOutcome | undefined;
    const isKnown = await toastUntilKnown(named(begun.wish, UNKNOWN), async () => {
      outcome = await checkAgain(begun);
      return outcome !== undefined || !isOpen(begun);
    });
    if (!isKnown || !outcome || !isOpen(begun) || isRunning.current) return;
    if (stopped.current === begun) setTrouble(undefined);
    conclude(begun, outcome);
    tellMandate(outcome.success, begun.wish);
  }

  useKeepChecking(trouble === 'unknown', async () => {
    const begun = stopped.current;
    const outcome = begun && (await checkAgain(begun));
    if (!outcome || stopped.current !== begun || !isOpen(begun) || isRunning.current) return;
    setTrouble(undefined);
    end(begun, outcome);
  });

  /** Finds out what became of a checkout; false where something is still to be done for what is wanted. */
  async function settle(begun: Begun): Promise<boolean> {
    if (begun.paymentId) {
      const outcome = await completion.send(begun);
      if (outcome.is === 'done') return end(begun, { success: true, externalId: outcome.answer.externalId });
      if (outcome.is === 'refused' && !outcome.isOffline) return end(begun, { success: false });
      stop(begun, 'unknown');
      return true;
    }
    // The bank may have told the server what it did not tell the app.
    setStage('checking');
    const externalId = await begun.watch?.find().finally(() => setStage('idle'));
    return externalId !== undefined && end(begun, { success: true, externalId });
  }

  async function openCheckout(begun: Begun, watch = begun.watch): Promise<void> {
    open.set(begun.wish.payer.id, begun);
    begun.watch = watch;
    try {
      const paymentId = (await whileSessionLasts(gateway.open(checkoutOptions(begun)))).razorpay_payment_id;
      begun.paymentId = paymentId;
      await unreported.note(paymentId, { mandate: { paymentId, useCase: begun.useCase } });
    } catch (error) {
      if (error instanceof UnknownCheckoutOutcome) {
        if (!(await settle(begun))) stop(begun, 'unknown');
        return;
      }
      forget(begun);
      return stop(begun, 'left');
    }
    await settle(begun);
  }

  async function begin(wish: MandateWish): Promise<void> {
    let checkout: MandateCheckout | null | undefined;
    // What stands before anything is begun: once the checkout is open, nobody could say so any more.
    const watch = watchMandates(client, { accountNo: wish.payer.accountNo, limit: wish.amount });
    setStage('sending');
    try {
      checkout = await retryOnce(() => create(wish), navigation.isFocused);
      if (!checkout) throw new Error('The answer holds no checkout');
    } catch (error) {
      const failure = readFailure(error);
      const text = failure.kind === 'refused' ? failure.text || NOT_BEGUN : UNREACHABLE_TEXT;
      if (failure.kind !== 'offline') errorToast.show({ text: named(wish, text), type: 'danger', position: 'bottom' });
      // The account may have gone meanwhile.
      if (failure.kind === 'refused') readAgain();
      return;
    } finally {
      setStage('idle');
    }
    errorToast.dismiss();
    const begun = { wish, useCase, checkout };
    open.set(wish.payer.id, begun);
    // A link or a push may have led on meanwhile: the bank's page must not come up over another screen.
    await new Promise<void>((resolve) => navigation.whenFocused(resolve));
    // One that was begun for the same account on that other screen takes its place.
    if (open.get(wish.payer.id) === begun) await openCheckout(begun, watch);
  }

  /** What the bank may have agreed to already is found out about first, before anything else is begun. */
  async function pursue(wish: MandateWish, earlier: Begun | undefined): Promise<void> {
    wanted.current = wish;
    const isConfirming = earlier?.watch !== undefined;
    if (isConfirming && (await settle(earlier))) return;
    // The same order can't be confirmed twice.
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
    start: once((wish: MandateWish) => pursue(wish, open.get(wish.payer.id))),
    /** After trouble. */
    retry: once(async () => {
      if (wanted.current && stopped.current) await pursue(wanted.current, stopped.current);
    }),
    trouble,
    dropTrouble() {
      const begun = stopped.current;
      stopped.current = undefined;
      setTrouble(undefined);
      if (trouble === 'unknown' && begun) void tellLater(begun);
    },
    isCreating: stage === 'sending',
    stage: completion.stage === 'idle' ? stage : completion.stage,
  };
}
