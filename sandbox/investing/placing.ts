import type { InvestmentType, OrderType, PaymentMode } from '@/names/schemaEnums';
import { dayOf, parseIsoDay } from '../days';
import { refusal } from '../domain';
import { marketOf } from '../funds/market';
import { PACKS } from '../funds/packs';
import type { Person } from '../people';
import { type BankAccount, bankAccountsOf, primaryAccount } from '../person/bankAccounts';
import { lastingMandateCovering } from '../person/mandates';
import type { World } from '../world';
import type { NewItem, Order } from './book';
import { bookOf } from './books';
import { investmentIn, spendToken } from './confirmation';
import { gatewayOf, type PaymentMethod } from './gateway';
import { amountProblem, isSip, unavailableReason } from './limits';

export interface CartItem {
  productId?: number | null;
  amount?: number | null;
  itemType?: InvestmentType | null;
}

export interface OrderRequest {
  sourceType?: string | null;
  sourceValue?: string | null;
  items?: (CartItem | null)[] | null;
  sipDate?: number | null;
  /** How the user wants to pay. */
  mode?: PaymentMode | null;
}

const ORDER_TYPES: Partial<Record<InvestmentType, OrderType>> = {
  LUMPSUM_MF: 'LUMPSUM_MF_ORDER_ITEM',
  SIP_MF: 'SIP_MF_ORDER_ITEM',
  PRIME_SIP_MF: 'PRIME_SIP_MF_ORDER_ITEM',
};

/**
 * Checks a cart without trusting the app. The funds of a pack share one amount, so each may get less than its minimum
 * for a single investment.
 */
function checkedItems(person: Person, world: World, request: OrderRequest): NewItem[] {
  const market = marketOf(world);
  const book = bookOf(person, world);
  const isPack = request.sourceType === 'pack';
  const pack = isPack && PACKS.find(({ id }) => id === request.sourceValue);
  if (pack && !pack.takesLumpsum && request.items?.some((item) => item?.itemType === 'LUMPSUM_MF')) {
    throw refusal(`${pack.title} takes monthly investments only.`);
  }
  const items = (request.items ?? []).map((item) => {
    const fund = market.fund(item?.productId ?? 0);
    const type = item?.itemType && ORDER_TYPES[item.itemType];
    if (!fund || !type || !item.itemType || !item.amount || item.amount <= 0) {
      throw refusal('This order is incomplete. Please start again from the fund.');
    }
    const investment = { type: item.itemType, amount: item.amount, sipDate: request.sipDate ?? null };
    const invested = { holdsFund: book.holds(fund.id), runningSip: book.runningSip(fund.id) };
    const problem =
      unavailableReason(fund, investment, market.today()) ??
      (isPack ? null : amountProblem(fund, investment, invested));
    if (problem) throw refusal(problem);
    return { fundId: fund.id, type, amount: item.amount, isOfPack: isPack };
  });
  if (items.length === 0) throw refusal('There is nothing to order.');
  return items;
}

function payingAccount(person: Person, world: World, id: number | null | undefined): BankAccount {
  const account = bankAccountsOf(person, world).find((known) => known.id === id);
  if (account?.check !== 'verified') throw refusal('Please pay from a verified bank account of your own.');
  return account;
}

const totalOf = (items: readonly NewItem[]) => items.reduce((sum, { amount }) => sum + amount, 0);

/** The day of the month for the order's SIPs, or null if it has none. */
const sipDateOf = ({ items, sipDate }: OrderRequest) =>
  (items ?? []).some((item) => item?.itemType && isSip(item.itemType)) ? (sipDate ?? null) : null;

const METHODS: Record<PaymentMode, PaymentMethod> = { UPI: 'upi', NET_BANKING: 'netbanking' };

function openCheckout(person: Person, world: World, request: OrderRequest, items: NewItem[], account: BankAccount) {
  const total = totalOf(items);
  const gateway = gatewayOf(world);
  const { id } = gateway.open(total, request.mode ? METHODS[request.mode] : undefined);
  bookOf(person, world).add(world.clock.now(), items, {
    gatewayId: id,
    accountId: account.id,
    sipDate: sipDateOf(request),
  });
  const fund = marketOf(world).fund(items[0]?.fundId ?? 0);
  return {
    amount: String(total),
    order_id: id,
    key: gateway.keyId,
    name: items.length === 1 && fund ? fund.name : `${items.length} funds`,
  };
}

/** Places an order, which the user then pays in the checkout. */
export function placeOrder(
  person: Person,
  world: World,
  request: OrderRequest & { bankDetailsId?: number | null; token?: string | null },
) {
  const account = payingAccount(person, world, request.bankDetailsId);
  const items = checkedItems(person, world, request);
  spendToken(investmentIn(items.map(({ fundId }) => fundId)), request.token, person, world);
  return openCheckout(person, world, request, items, account);
}

/** The older checkout needs no confirmation by a code, and always uses the primary account. */
export function placeOlderOrder(person: Person, world: World, request: OrderRequest) {
  const account = payingAccount(person, world, primaryAccount(person, world)?.id);
  return openCheckout(person, world, request, checkedItems(person, world, request), account);
}

/** Days before the first date of a SIP on which its money is debited. */
const DEBITED_BEFORE = 2;

export interface Schedule {
  orderType?: OrderType | null;
  firstInstallmentDate?: string | null;
  mandateId?: string | null;
}

/** Places an order that a mandate will pay on a later day. */
export function scheduleOrder(
  person: Person,
  world: World,
  request: OrderRequest & { orderScheduleInfo?: Schedule | null; token?: string | null },
): Order {
  const today = dayOf(world.clock.now());
  const first = parseIsoDay(request.orderScheduleInfo?.firstInstallmentDate ?? '');
  if (first === null || first < today) throw refusal('Choose a date from today on.');
  const sipDate = sipDateOf(request);
  const debitOn = sipDate ? Math.max(today, first - DEBITED_BEFORE) : first;
  const items = checkedItems(person, world, request);
  const { mandateId, orderType } = request.orderScheduleInfo ?? {};
  if (orderType && items.some(({ type }) => type !== orderType)) {
    throw refusal('This order names two kinds of investment.');
  }
  const mandate = lastingMandateCovering(totalOf(items), person, world, ({ externalId }) => externalId === mandateId);
  if (!mandate) throw refusal('This order needs an approved mandate that allows its amount.');
  spendToken(investmentIn(items.map(({ fundId }) => fundId)), request.token, person, world);
  return bookOf(person, world).add(world.clock.now(), items, { debitOn, sipDate, mandateId: mandate.externalId });
}

export interface Payment {
  paymentId?: string | null;
  orderId?: string | null;
  signature?: string | null;
}

/** Confirms a payment, if the gateway has signed it. Further calls do nothing. */
export function confirmPayment(person: Person, world: World, { paymentId, orderId, signature }: Payment): boolean {
  const book = bookOf(person, world);
  const order = book.orders.find(({ gatewayId }) => gatewayId !== null && gatewayId === orderId);
  if (!order || !gatewayOf(world).confirms(orderId ?? '', paymentId ?? '', signature ?? '')) return false;
  book.pay(order, world.clock.now());
  return true;
}
