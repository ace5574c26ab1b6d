import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { type CreateMandateMutation, ProcessMandateDocument } from '@/api/documents/mandates.generated';
import { readFailure } from '@/api/failure';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useSendOnce } from '@/app/useSendOnce';
import { UseCase } from '@/names/schemaEnums';
import { gateway } from '@/platform/gateway';
import { UnheardCheckout } from '@/platform/gateway/CheckoutError';
import type { GatewayCheckoutOptions } from '@/platform/gateway/types';
import { toast } from '@/platform/toast';
import { whileSessionLasts } from '@/services/sessionSpan';
import { watchMandates } from './watchMandates';

export type MandateCheckout = NonNullable<NonNullable<CreateMandateMutation['createMandate']>['checkoutParams']>;

/** What the bank was asked for, and what became of it. */
export interface MandateOutcome {
  success: boolean;
  externalId?: string | null;
}

interface Asked {
  /** Has the server begin a mandate. */
  create: () => Promise<MandateCheckout | null | undefined>;
  useCase?: UseCase;
  /** The gateway's code of the bank that will pay. */
  bankCode?: string | null;
  onOutcome: (outcome: MandateOutcome) => void;
}

/**
 * "left": the bank's checkout was left or has refused. "unheard": it was closed without a word. "unknown": the bank has
 * agreed, but nobody could say whether the mandate stands.
 */
export type MandateTrouble = 'left' | 'unheard' | 'unknown';

/** For whoever has left the screen that asked for it. */
export const tellMandate = (success: boolean): void =>
  success
    ? toast.show({ text: 'Your mandate is set up.', type: 'success' })
    : toast.show({ text: 'Your mandate could not be set up.', type: 'danger' });

const NOT_BEGUN = 'Something went wrong. Please try again later.';

const checkoutOptions = (params: MandateCheckout, bankCode: string | null | undefined): GatewayCheckoutOptions => ({
  currency: 'INR',
  // The server counts in paise here.
  amount: Number(params.amount),
  contact: params.prefill?.contact ?? '',
  email: params.prefill?.email ?? '',
  description: params.name ?? '',
  order_id: params.orderId ?? '',
  key_id: params.key ?? '',
  recurring: params.recurring ?? undefined,
  method: 'emandate',
  ...(bankCode ? { bank: bankCode } : null),
  customer_id: params.customerId ?? undefined,
});

/** Sets up a mandate: the server begins it, the bank's checkout authorises it, and the server then completes it. */
export function useEmandate({ create, useCase = UseCase.DIRECT, bankCode, onOutcome }: Asked) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const [isCreating, setCreating] = useState(false);
  const [trouble, setTrouble] = useState<MandateTrouble>();
  /** How far the last try came: a second one goes on from there. */
  const begun = useRef<MandateCheckout>(undefined);
  const paymentId = useRef<string>(undefined);
  /** While it is open what became of the last checkout. */
  const unheard = useRef<ReturnType<typeof watchMandates>>(undefined);
  const [isLooking, setLooking] = useState(false);
  const isRunning = useRef(false);

  const complete = async (id: string) => {
    const variables = { paymentId: id, useCase };
    return (await client.mutate({ mutation: ProcessMandateDocument, variables })).data?.processMandate;
  };
  const completion = useSendOnce({
    name: 'mandate payment',
    subject: (id) => id,
    send: complete,
    // The same payment always gives the same mandate, so asking again does no harm.
    look: (id) =>
      complete(id).catch((error) => {
        if (readFailure(error).kind === 'refused') return undefined;
        throw error;
      }),
  });

  async function finish(id: string): Promise<void> {
    const outcome = await completion.send(id);
    if (outcome.is === 'dropped') return;
    if (outcome.is === 'unknown') return setTrouble('unknown');
    paymentId.current = undefined;
    onOutcome(outcome.is === 'done' ? { success: true, externalId: outcome.answer.externalId } : { success: false });
  }

  /** The bank may have told the server what it did not tell the app. */
  async function isSettled(): Promise<boolean> {
    if (!unheard.current) return false;
    setLooking(true);
    const externalId = await unheard.current.find().finally(() => setLooking(false));
    if (!externalId) return false;
    unheard.current = undefined;
    onOutcome({ success: true, externalId });
    return true;
  }

  async function openCheckout(params: MandateCheckout): Promise<void> {
    const mandates = watchMandates(client);
    unheard.current = undefined;
    try {
      const opened = await whileSessionLasts(gateway.open(checkoutOptions(params, bankCode)));
      paymentId.current = opened.razorpay_payment_id;
    } catch (error) {
      if (!(error instanceof UnheardCheckout)) return setTrouble('left');
      unheard.current = mandates;
      if (!(await isSettled())) setTrouble('unheard');
      return;
    }
    await finish(paymentId.current);
  }

  async function begin(): Promise<void> {
    setCreating(true);
    try {
      begun.current = (await create()) ?? undefined;
      if (!begun.current) throw new Error('The answer holds no checkout');
    } catch (error) {
      const failure = readFailure(error);
      const text = (failure.kind === 'refused' && failure.text) || NOT_BEGUN;
      if (failure.kind !== 'told') toast.show({ text, type: 'danger', position: 'bottom' });
      return;
    } finally {
      setCreating(false);
    }
    // A link or a push may have led on meanwhile: the bank's page must not come up over another screen.
    await new Promise<void>((resolve) => navigation.whenSeen(resolve));
    await openCheckout(begun.current);
  }

  const once = (step: () => Promise<void>) => async () => {
    if (isRunning.current) return;
    isRunning.current = true;
    setTrouble(undefined);
    await step().finally(() => {
      isRunning.current = false;
    });
  };
  return {
    /** What the bank has agreed to already is found out about first, before anything else is begun. */
    start: once(async () => {
      if (paymentId.current) await finish(paymentId.current);
      else if (!(await isSettled())) await begin();
    }),
    /** After trouble. No second mandate is begun. */
    retry: once(async () => {
      if (paymentId.current) await finish(paymentId.current);
      else if (begun.current && !(await isSettled())) await openCheckout(begun.current);
    }),
    trouble,
    dropTrouble: () => setTrouble(undefined),
    isCreating,
    isCompleting: completion.isBusy || isLooking,
  };
}
