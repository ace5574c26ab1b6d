import type { CreateMandateMutation } from '@/api/documents/mandates.generated';
import type { UseCase } from '@/names/schemaEnums';
import { whenSessionEnds } from '@/services/sessionSpan';
import type { watchMandates } from './watchMandates';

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

export type MandateCheckout = NonNullable<NonNullable<CreateMandateMutation['createMandate']>['checkoutParams']>;

/** A mandate from its creation at the server until its outcome is known. */
export interface OpenMandate {
  wish: MandateWish;
  useCase: UseCase;
  checkout: MandateCheckout;
  /** Finds it in the list of mandates. */
  watch: ReturnType<typeof watchMandates>;
  /**
   * "created": the bank's page has not been opened. "opened": the bank may have approved it since, without a word to the
   * app. "approved": the bank has told the app so, and the server may not know it yet.
   */
  state: { is: 'created' | 'opened' } | { is: 'approved'; paymentId: string };
}

const newest = new Map<number, OpenMandate>();
whenSessionEnds(() => newest.clear());

/**
 * The newest open mandate of each account. It is kept when its screen is closed, so that no second one is set up from
 * another screen.
 */
export const openMandates = {
  of: ({ payer }: MandateWish) => newest.get(payer.id),
  add: (mandate: OpenMandate) => void newest.set(mandate.wish.payer.id, mandate),
  remove(mandate: OpenMandate) {
    if (openMandates.of(mandate.wish) === mandate) newest.delete(mandate.wish.payer.id);
  },
};
