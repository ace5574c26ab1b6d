import type { OrderState } from '@/names/enums';
import { formatAMPM, getFormattedDate } from '@/services/dates';
import { type Day, dayOf, midnight, momentOf } from '../days';
import { type Context, type Domain, signedIn } from '../domain';
import { STAMP_DUTY } from '../funds/figures';
import { marketOf } from '../funds/market';
import { round } from '../funds/values';
import { firstSipDay, isRedemption, type Order, type OrderItem } from '../investing/book';
import { bookOf } from '../investing/books';
import { gatewayOf } from '../investing/gateway';
import { payoutOf, unitsFor, unitsIn } from '../investing/ledger';
import { statusOf } from '../investing/orderHistory';
import { payoutDay } from '../investing/redeeming';
import { accountAt, accountOfId, type BankAccount, primaryAccount } from '../person/bankAccounts';
import { kycOf } from '../person/kyc';
import { debits, lastingMandateCovering, mandateCovering, mandatesOf } from '../person/mandates';
import { escapeHtml, htmlPage, payButton } from '../site';

const dateText = (day: Day): string => getFormattedDate(midnight(day));

const timeText = (date: Date): string => `${getFormattedDate(date)}, ${formatAMPM(date)}`;

const totalOf = ({ items }: Order): number => items.reduce((sum, { amount }) => sum + amount, 0);

const amountText = (amount: number): string => `₹ ${amount.toLocaleString('en-IN')}`;

function find(context: Context, id: string): { order: Order; item: OrderItem } | undefined {
  const { orders } = bookOf(signedIn(context), context.world);
  const found = orders.flatMap((order) => order.items.map((item) => ({ order, item })));
  return found.find(({ item }) => item.id === id);
}

interface Step {
  state: OrderState | 'CREATED' | 'SCHEDULED' | 'CANCELLED';
  subHeader: string;
  message: string;
  action?: { label: string; taskType: string; url?: string };
}

const paymentPath = ({ id }: OrderItem) => `/orders/${id}/payment`;

const isSip = ({ type }: OrderItem): boolean => type === 'SIP_MF_ORDER_ITEM' || type === 'PRIME_SIP_MF_ORDER_ITEM';

/** When the money is debited from the investor's account or paid into it. */
function moneyMoves({ paidAt, placedAt }: Order, { type, valueDay }: OrderItem): Date {
  return type === 'REDEEM_MF_ORDER_ITEM' && valueDay !== null ? midnight(payoutDay(valueDay)) : (paidAt ?? placedAt);
}

/** Tells the user when the money of a sale arrives. */
function moneyOf({ type, valueDay }: OrderItem, today: Day): string {
  if (type === 'INSTANTREDEEM_MF_ORDER_ITEM' || valueDay === null) return 'The money is on its way to your bank.';
  const day = payoutDay(valueDay);
  return day > today ? `The money reaches your bank by ${dateText(day)}.` : 'The money is in your bank.';
}

interface TrackingDetails {
  today: Day;
  account: BankAccount | undefined;
  origin: string;
  /** The fund's first day. It is in the future for a new fund offer. */
  launch: Day;
  /** Whether the mandate of a scheduled order is valid and is not being cancelled. */
  isMandateLasting: boolean;
}

/** The steps of an order item so far, and what it waits for. */
function stepsOf(order: Order, item: OrderItem, status: string, details: TrackingDetails): Step[] {
  const { today, account, origin, launch, isMandateLasting } = details;
  const payNow = { label: 'Pay now', taskType: 'PAYMENT', url: origin + paymentPath(item) };
  const steps: Step[] = [{ state: 'SUCCESS', subHeader: 'Order placed', message: timeText(order.placedAt) }];
  if (status === 'CANCELLED') {
    steps.push({ state: 'CANCELLED', subHeader: 'Order cancelled', message: 'You cancelled this order.' });
    return steps;
  }
  if (status === 'UPCOMING_ORDER') {
    const day = dateText(order.debitOn ?? 0);
    const message = isMandateLasting
      ? `Your bank pays it by mandate on ${day}.`
      : `Your bank may not pay it on ${day}: its mandate is ending or has ended.`;
    steps.push({ state: 'SCHEDULED', subHeader: 'Payment scheduled', message });
    return steps;
  }
  if (status === 'PAYMENT_ISSUE' && isSip(item)) {
    // Without a SIP, this is the first order of one that never started. The user may have started another since.
    const message = item.sip
      ? 'This instalment was not paid. Pay it yourself to keep your SIP on track.'
      : `This SIP has not begun, as nothing was paid. Paying now begins a SIP of ${amountText(totalOf(order))} a month.`;
    steps.push({ state: 'WARNING', subHeader: 'Payment pending', message, action: payNow });
    return steps;
  }
  if (status === 'PAYMENT_ISSUE') {
    const action = { label: 'Place order again', taskType: 'PLACE_ORDER' };
    steps.push({ state: 'ERROR', subHeader: 'Payment failed', message: 'Nothing was debited.', action });
    return steps;
  }
  if (status === 'ORDER_UNSUCCESSFUL') {
    const action = { label: 'Place order again', taskType: 'PLACE_ORDER' };
    const what = isRedemption(item) ? 'Your units stay yours.' : 'Your bank gets the money back in 5 to 7 days.';
    const message = `The fund house did not accept it. ${what}`;
    steps.push({ state: 'ERROR', subHeader: 'Order unsuccessful', message, action });
    return steps;
  }
  if (!order.paidAt) {
    const message = 'We are waiting for your payment.';
    steps.push({ state: 'PROCESSING', subHeader: 'Payment', message, action: payNow });
    return steps;
  }
  if (!isRedemption(item)) {
    const message = `${amountText(item.amount)} from ${account?.nameOfBank ?? 'your bank'}`;
    steps.push({ state: 'SUCCESS', subHeader: 'Payment received', message });
  } else if (!item.done && account?.check === 'underApproval') {
    const message = 'We look at your new bank details. This takes a day.';
    steps.push({ state: 'PROCESSING', subHeader: 'Bank details under review', message });
    return steps;
  } else if (!item.done && account?.check !== 'verified') {
    const action = { label: 'Correct bank details', taskType: 'BANK_DETAILS' };
    const message = 'We can only pay into an account that is verified.';
    steps.push({ state: 'WARNING', subHeader: 'Bank details needed', message, action });
    return steps;
  }
  if (status === 'KYC_PENDING') {
    const action = { label: 'Complete KYC', taskType: 'KYC' };
    steps.push({ state: 'WARNING', subHeader: 'KYC needed', message: 'The fund house asks for your KYC.', action });
  } else if (status === 'KYC_PROCESSING') {
    steps.push({ state: 'PROCESSING', subHeader: 'KYC under review', message: 'This takes 1-2 business days.' });
  } else if (status === 'DELAY_FROM_AMC') {
    const message = 'The fund house takes longer than usual.';
    steps.push({ state: 'WARNING', subHeader: 'Delayed by the fund house', message });
  } else if (item.done) {
    const message = isRedemption(item) ? moneyOf(item, today) : 'The units are in your folio.';
    steps.push({ state: 'SUCCESS', subHeader: 'Order complete', message });
  } else {
    const wait = launch > today ? `Units are allotted on ${dateText(launch)}.` : 'This takes two trading days.';
    const message = isRedemption(item) ? moneyOf(item, today) : wait;
    steps.push({ state: 'PROCESSING', subHeader: 'With the fund house', message });
  }
  return steps;
}

function track(context: Context, order: Order, item: OrderItem) {
  const { world, origin } = context;
  const person = signedIn(context);
  const market = marketOf(world);
  const fund = market.fund(item.fundId);
  const [status, state] = statusOf(order, item, market.today(), kycOf(person, world));
  const known = accountOfId(order.accountId, person, world) ?? primaryAccount(person, world);
  // Automatic debits use the account of the mandate. One that was set up after the payment has not paid it.
  const isByMandate = order.accountId === null && !isRedemption(item) && order.debitOn !== null;
  const payer =
    mandatesOf(person, world).find(({ externalId }) => externalId === order.mandateId) ??
    (order.paidAt ? undefined : mandateCovering(item.amount, person, world));
  const account =
    (isByMandate && payer?.account) || (known && accountAt(known, moneyMoves(order, item), person, world));
  const nav = fund && item.done && item.valueDay !== null ? market.valueOn(fund, item.valueDay) : null;
  const sale = bookOf(person, world).ledger.sales.find(({ source }) => source === item.id);
  const isSale = isRedemption(item);
  const stampDuty = isSale ? null : round((item.amount * STAMP_DUTY) / 100);
  const sold = sale && payoutOf(sale);
  const isMandateLasting =
    lastingMandateCovering(totalOf(order), person, world, account && debits(account)) !== undefined;
  const details = { today: market.today(), account, origin, launch: fund?.launch ?? 0, isMandateLasting };
  const isPaidEarly = order.paidAt !== null && dayOf(order.paidAt) < (order.debitOn ?? 0);
  return {
    simplifiedOrderItemStatus: status,
    simplifiedOrderItemState: state,
    fundId: item.fundId,
    orderId: item.id,
    folioNumber: item.folio,
    actualAmountAllotted: nav === null ? null : isSale ? (sold ?? null) : round(item.amount - (stampDuty ?? 0)),
    orderItemType: item.type,
    orderAmount: item.amount,
    stampDuty,
    exitLoad: sale?.exitLoad ?? null,
    unitsAllocated: sale ? unitsIn(sale.parts) : nav === null ? null : unitsFor(item.amount, nav),
    navAllocated: nav,
    date: timeText(order.placedAt),
    navDate: nav === null || item.valueDay === null ? null : dateText(item.valueDay),
    sipDate: isSip(item) ? dateText(firstSipDay(order) ?? order.debitOn ?? dayOf(order.placedAt)) : null,
    bankAccountNumber: account ? `XXXXXXX${account.accountNo.slice(-3)}` : null,
    bankName: account?.nameOfBank ?? null,
    isRedeemByUnits: isSale && !item.isByAmount,
    bankLogo: account?.bankLogoUrl ?? null,
    processingDate: order.debitOn === null ? null : momentOf(order.debitOn).toISOString(),
    history: stepsOf(order, item, status, details).map((step, index) => ({
      ...step,
      priority: index,
      action: step.action ? { url: null, ...step.action, priority: 1 } : null,
    })),
    scheduledOrder: order.debitOn !== null && !isPaidEarly,
  };
}

/** The page on which the user pays for an order that was not debited, or whose checkout was left. */
function paymentPage(context: Context, id: string | undefined): Response {
  const { world } = context;
  const order = find(context, id ?? '')?.order;
  if (!order) return htmlPage('Complete Payment', '<p>There is no such order.</p>');
  const names = order.items.map(({ fundId }) => marketOf(world).fund(fundId)?.name ?? '');
  // The gateway may have a payment that was not reported yet. The order then counts as paid.
  const paidAt = order.gatewayId && gatewayOf(world).order(order.gatewayId).paidAt;
  if (paidAt && !order.paidAt) bookOf(signedIn(context), world).pay(order, paidAt);
  const body = order.paidAt ? '<p>This order is paid.</p>' : payButton(`Pay ${amountText(totalOf(order))}`);
  return htmlPage('Complete Payment', `<p>${escapeHtml(names.join(', '))}</p>${body}`);
}

/** Pays for the whole order. The gateway's order is paid, too, so that an open checkout can't charge the user again. */
function payHere(context: Context, id: string | undefined): Response {
  const order = find(context, id ?? '')?.order;
  if (order) {
    const { world } = context;
    if (order.gatewayId) gatewayOf(world).pay(order.gatewayId, Math.round(totalOf(order) * 100));
    bookOf(signedIn(context), world).pay(order, world.clock.now());
  }
  return paymentPage(context, id);
}

const DAY = 86_400_000;
/** A debit within the next three days can't be cancelled. */
const LAST_DAYS = 3;

function whyNotCancelled({ order, item }: { order: Order; item: OrderItem }, now: Date): string | null {
  if (order.refused === 'cancelled') return 'This order is cancelled already.';
  if (order.debitOn === null || order.paidAt || order.refused || item.done) {
    return 'Only an order that waits for its debit can be cancelled.';
  }
  const isNear = momentOf(order.debitOn).getTime() - now.getTime() < LAST_DAYS * DAY;
  return isNear ? 'An order can be cancelled until three days before its debit.' : null;
}

export const domain: Domain = {
  name: 'orderTracking',
  routes: {
    'GET /orders/:id/payment': (_request, context, { id }) => paymentPage(context, id),
    'POST /orders/:id/payment': (_request, context, { id }) => payHere(context, id),
  },
  resolvers: {
    Query: {
      orderTrackingDetails(_: unknown, { externalId }: { externalId: string }, context) {
        const found = find(context, externalId);
        return found ? track(context, found.order, found.item) : null;
      },
    },
    Mutation: {
      cancelScheduledOrder(_: unknown, { invOrderId }: { invOrderId: string }, context) {
        const found = find(context, invOrderId);
        const problem = found ? whyNotCancelled(found, context.world.clock.now()) : 'There is no such order.';
        if (!found || problem) return { success: false, message: problem };
        bookOf(signedIn(context), context.world).cancel(found.order, found.item);
        return { success: true, message: null };
      },
    },
  },
};
