import type { GetMandatesQuery, GetSipOrdersQuery } from '@/api/documents/mandates.generated';
import { withNumber } from '@/app/messages/withSubject';
import type { GetOrderHistoryQuery } from '@/invest/documents.generated';
import { OrderStatus } from '@/names/enums';
import { UseCase } from '@/names/schemaEnums';
import { distinctDigits, distinctEnding } from '@/services/accountDigits';
import { getFormattedDate } from '@/services/dates';
import { MAX_MANDATE_AMOUNT } from '@/services/mandateLimits';
import { rupees } from '@/services/rupeeFormat';

export type Mandates = NonNullable<GetMandatesQuery['mandates']>;
export type ListedMandate = Mandates['DEACTIVATED'][number] & { bankLogoUrl?: string | null };
export type SipOrders = GetSipOrdersQuery['sipOrders'];

/** The lowest limit of a mandate that is set up without an order, in rupees. */
export const LEAST_LIMIT = 2_000;

const STEP = 10_000;
/** The highest limit that is proposed. Proposals leave room for more SIPs. */
export const MOST_PROPOSED = 90_000;

/** The server may send amounts as text. */
const sum = (amounts: readonly (number | null | undefined)[]) =>
  amounts.reduce<number>((total, amount) => total + Number(amount ?? 0), 0);

/** The limit to propose if the server requires at least `minimum`: three times that, rounded. */
export const proposedLimit = (minimum: number): number =>
  Math.round(Math.min(MOST_PROPOSED, Math.max(2 * STEP, 3 * minimum)) / STEP) * STEP;

/** The lowest value of the slider. */
export const leastOnSlider = (minimum: number | null | undefined): number =>
  Math.min(MOST_PROPOSED, Math.max(STEP, Math.ceil((2 * (minimum ?? 0)) / STEP) * STEP));

/**
 * Why a limit is not valid; undefined if it is. The payment page uses a mandate only if its limit is higher than the
 * order, so it must be higher than `debit`. For the highest limit possible, the server decides.
 */
export function limitProblem(limit: number, least: number = LEAST_LIMIT, debit = 0): string | undefined {
  if (limit < least || (limit <= debit && limit < MAX_MANDATE_AMOUNT)) {
    return `Mandate amount must be greater than ${rupees(Math.max(least, debit), { tight: true })}`;
  }
  if (limit > MAX_MANDATE_AMOUNT)
    return `Mandate amount must be less than ${rupees(MAX_MANDATE_AMOUNT, { tight: true })}`;
  return undefined;
}

/**
 * The monthly sum of the SIPs of a mandate, including paused and cancelled ones. Undefined while the SIPs are not
 * loaded, which is not the same as none.
 */
export const getSipAmount = (
  mandate: Pick<ListedMandate, 'externalId'>,
  sips: SipOrders | null | undefined,
): number | undefined =>
  sips ? sum(sips.map((sip) => (sip?.mandateId === mandate.externalId ? sip.totalAmount : 0))) : undefined;

/** A mandate without a known limit may cover any sum. */
const limitOf = ({ mandateAmount }: Pick<ListedMandate, 'mandateAmount'>) => mandateAmount ?? Number.POSITIVE_INFINITY;

/** Scheduled orders that this mandate could pay. The order history does not say which mandate pays them. */
export const waitingOrders = (
  mandate: Pick<ListedMandate, 'mandateAmount'>,
  orders: GetOrderHistoryQuery['orderHistory'] = [],
): string[] =>
  orders
    .filter(({ totalAmount }) => totalAmount <= limitOf(mandate))
    .flatMap(({ orderItems, processingDate }) =>
      orderItems
        .filter(({ simplifiedOrderItemStatus }) => simplifiedOrderItemStatus === OrderStatus.UPCOMING_ORDER)
        .map(({ productName, amount }) => `${productName}: ${rupees(amount)} on ${getFormattedDate(processingDate)}`),
    );

/** Whether another mandate is needed: the usable ones allow less than the active SIPs take. */
export function isMandateMissing({ APPROVED }: Mandates, sips: SipOrders | null | undefined): boolean {
  const usable = APPROVED.filter(
    ({ razorpayUseCase, mandateCancellation }) => razorpayUseCase === UseCase.DIRECT && !mandateCancellation,
  );
  const running = (sips ?? []).filter((sip) => sip?.status === 'ACTIVE' && sip.sipType === 'DIRECT_MANDATE');
  return usable.length === 0 || sum(usable.map(limitOf)) < sum(running.map((sip) => sip?.totalAmount));
}

const accountOf = ({ bankName, bankAccountNumber }: ListedMandate) => ({
  nameOfBank: bankName || 'Bank account',
  accountNo: bankAccountNumber,
});

const payersOf = (mandates: Mandates | null | undefined) =>
  [...(mandates?.APPROVED ?? []), ...(mandates?.DEACTIVATED ?? [])].map(accountOf);

/** The account of a mandate, with enough digits to tell it from the accounts of the other mandates. */
export function payerOf(mandate: ListedMandate, mandates: Mandates | null | undefined) {
  const account = accountOf(mandate);
  return withNumber(account.nameOfBank, account.accountNo, distinctDigits(account, payersOf(mandates), 4));
}

/** The bank's name, with the account number if another account at this bank has a mandate, too. */
export function headingOf(mandate: ListedMandate, mandates: Mandates | null | undefined) {
  const account = accountOf(mandate);
  return distinctEnding(account, payersOf(mandates)) ? payerOf(mandate, mandates) : account.nameOfBank;
}
