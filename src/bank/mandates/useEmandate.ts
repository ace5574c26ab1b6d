import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { type CreateMandateMutation, ProcessMandateDocument } from '@/api/documents/mandates.generated';
import { readFailure } from '@/api/failure';
import { useSendOnce } from '@/app/useSendOnce';
import { UseCase } from '@/names/schemaEnums';
import { gateway } from '@/platform/gateway';
import type { GatewayCheckoutOptions } from '@/platform/gateway/types';
import { toast } from '@/platform/toast';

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
 * "left": the bank's checkout was left or has refused. "unknown": the bank has agreed, but nobody could say whether
 * the mandate stands.
 */
export type MandateTrouble = 'left' | 'unknown';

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
  const [isCreating, setCreating] = useState(false);
  const [trouble, setTrouble] = useState<MandateTrouble>();
  /** How far the last try came: a second one goes on from there. */
  const begun = useRef<MandateCheckout>(undefined);
  const paymentId = useRef<string>(undefined);
  const isRunning = useRef(false);

  const complete = async (id: string) => {
    const variables = { paymentId: id, useCase };
    return (await client.mutate({ mutation: ProcessMandateDocument, variables })).data?.processMandate;
  };
  // The same payment always gives the same mandate, so asking again does no harm.
  const completion = useSendOnce({ send: complete, look: complete });

  async function finish(id: string): Promise<void> {
    const outcome = await completion.send(id);
    if (!outcome) return;
    if (outcome.is === 'unknown') return setTrouble('unknown');
    paymentId.current = undefined;
    onOutcome(
      outcome.is === 'done' && outcome.answer.success !== false
        ? { success: true, externalId: outcome.answer.externalId }
        : { success: false },
    );
  }

  async function openCheckout(params: MandateCheckout): Promise<void> {
    try {
      paymentId.current = (await gateway.open(checkoutOptions(params, bankCode))).razorpay_payment_id;
    } catch {
      return setTrouble('left');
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
    start: once(() => (paymentId.current ? finish(paymentId.current) : begin())),
    /** After trouble. No second mandate is begun. */
    retry: once(async () => {
      if (paymentId.current) await finish(paymentId.current);
      else if (begun.current) await openCheckout(begun.current);
    }),
    trouble,
    dropTrouble: () => setTrouble(undefined),
    isCreating,
    isCompleting: completion.isBusy,
  };
}
