import type { GetMandatesQuery, GetSipOrdersQuery } from '@/api/documents/mandates.generated';
import { withNumber } from '@/app/messages/withSubject';
import type { GetOrderHistoryQuery } from '@/invest/documents.generated';
import { OrderStatus } from '@/names/enums';
import { UseCase } from '@/names/schemaEnums';
import { distinctDigits, distinctEnding } from '@/services/accountDigits';
import { getFormattedDate } from '@/services/dates';
import { rupees } from '@/services/rupeeFormat';

export type Mandates = NonNullable<GetMandatesQuery['mandates']>;
export type ListedMandate = Mandates['DEACTIVATED'][number] & { bankLogoUrl?: string | null };
export type SipOrders = GetSipOrdersQuery['sipOrders'];

/** The least and the most that an auto-pay may allow at once, in rupees. */
export const LEAST_LIMIT = 2_000;
export const MOST_LIMIT = 1_00_000;

const STEP = 10_000;
/** The proposals leave room for more SIPs, up to this. */
export const MOST_PROPOSED = 90_000;

const sum = (amounts: readonly (number | null | undefined)[]) =>
  amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0);

/** What a mandate should allow where the server asks for at least `minimum`: three times that, in round figures. */
export const proposedLimit = (minimum: number): number =>
  Math.round(Math.min(MOST_PROPOSED, Math.max(2 * STEP, 3 * minimum)) / STEP) * STEP;

/** Where the slider of a limit begins. */
export const leastOnSlider = (minimum: number | null | undefined): number =>
  Math.min(MOST_PROPOSED, Math.max(STEP, Math.ceil((2 * (minimum ?? 0)) / STEP) * STEP));

/**
 * Why a limit can't be taken. The payment page counts on a mandate only if it allows more than the order, so one for a
 * certain `debit` has to; at the most that a mandate allows, the server decides.
 */
export function limitProblem(limit: number, least: number = LEAST_LIMIT, debit = 0): string | undefined {
  if (limit < least || (limit <= debit && limit < MOST_LIMIT)) {
    return `Mandate amount must be greater than ${rupees(Math.max(least, debit), { tight: true })}`;
  }
  if (limit > MOST_LIMIT) return `Mandate amount must be less than ${rupees(MOST_LIMIT, { tight: true })}`;
  return undefined;
}

/**
 * What the SIPs that run on a mandate debit each month, paused and cancelled ones too. Nothing while they are not known:
 * that is not the same as none.
 */
export const getSipAmount = (
  mandate: Pick<ListedMandate, 'externalId'>,
  sips: SipOrders | null | undefined,
): number | undefined =>
  sips ? sum(sips.map((sip) => (sip?.mandateId === mandate.externalId ? sip.totalAmount : 0))) : undefined;

/** Orders for a later day, as far as this mandate could pay them: the history does not tell which one does. */
export const waitingOrders = (
  { mandateAmount }: Pick<ListedMandate, 'mandateAmount'>,
  orders: GetOrderHistoryQuery['orderHistory'] = [],
): string[] =>
  orders
    .filter(({ totalAmount }) => totalAmount <= mandateAmount)
    .flatMap(({ orderItems, processingDate }) =>
      orderItems
        .filter(({ simplifiedOrderItemStatus }) => simplifiedOrderItemStatus === OrderStatus.UPCOMING_ORDER)
        .map(({ productName, amount }) => `${productName}: ${rupees(amount)} on ${getFormattedDate(processingDate)}`),
    );

/** A further mandate is needed where those that stand allow less than the running SIPs take. */
export function isMandateMissing({ APPROVED }: Mandates, sips: SipOrders | null | undefined): boolean {
  const usable = APPROVED.filter(
    ({ razorpayUseCase, mandateCancellation }) => razorpayUseCase === UseCase.DIRECT && !mandateCancellation,
  );
  const running = (sips ?? []).filter((sip) => sip?.status === 'ACTIVE' && sip.sipType === 'DIRECT_MANDATE');
  return (
    usable.length === 0 || sum(usable.map((one) => one.mandateAmount)) < sum(running.map((sip) => sip?.totalAmount))
  );
}

const accountOf = ({ bankName, bankAccountNumber }: ListedMandate) => ({
  nameOfBank: bankName,
  accountNo: bankAccountNumber,
});

const payersOf = (mandates: Mandates | null | undefined) =>
  [...(mandates?.APPROVED ?? []), ...(mandates?.DEACTIVATED ?? [])].map(accountOf);

/** Whose money a mandate may debit, told apart from the accounts of the other mandates. */
export function payerOf(mandate: ListedMandate, mandates: Mandates | null | undefined) {
  const account = accountOf(mandate);
  return withNumber(account.nameOfBank, account.accountNo, distinctDigits(account, payersOf(mandates), 4));
}

/** The bank alone, unless another account there has a mandate, too. */
export function headingOf(mandate: ListedMandate, mandates: Mandates | null | undefined) {
  const account = accountOf(mandate);
  return distinctEnding(account, payersOf(mandates)) ? payerOf(mandate, mandates) : account.nameOfBank;
}
