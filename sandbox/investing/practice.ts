import type { VirtualOrderType } from '@/names/schemaEnums';
import { dayOf, tradingDay, tradingIndex } from '../days';
import { marketOf } from '../funds/market';
import { round } from '../funds/values';
import type { Person } from '../people';
import { perPerson, type World } from '../world';
import { Book, isPaid, isRedemption } from './book';
import { saleOf, unitsIn } from './ledger';

/** Practice money at the start, in rupees. */
const ALLOWANCE = 100_000;

/** Past practice orders by person. `sipDate` is the day of the month of a SIP. */
const PAST_ORDERS: Record<
  string,
  readonly [monthsAgo: number, fundId: number, amount: number, sipDate: number | null][]
> = {
  meera: [
    [7, 648, 40_000, null],
    [5, 1022, 5000, 10],
  ],
  kabir: [[10, 383, 80_000, null]],
};

/** The largest number of funds in the practice portfolio. */
const MOST_FUNDS = 5;

/**
 * The remaining practice money. An order is paid at once, not when its units are allotted. Reinvested dividends cost
 * nothing, and there is no exit load.
 */
export function walletOf({ orders, ledger }: Pick<Book, 'orders' | 'ledger'>): number {
  const bought = orders.filter(isPaid).flatMap(({ items }) => items.filter((item) => !isRedemption(item)));
  const spent = bought.reduce((sum, { amount }) => sum + amount, 0);
  const back = ledger.sales.reduce((sum, { worth }) => sum + worth, 0);
  return round(ALLOWANCE - spent + back);
}

function emptyBook(person: Person, world: World): Book {
  const book: Book = new Book(marketOf(world), {
    id: `9${person.userId}`,
    kycApprovedSince: () => 0,
    payingMandate: (amount) => (walletOf(book) >= amount ? 'wallet' : undefined),
    isPractising: true,
  });
  return book;
}

const books = perPerson((person, world) => {
  const book = emptyBook(person, world);
  for (const [monthsAgo, fundId, amount, sipDate] of PAST_ORDERS[person.key] ?? []) {
    const at = new Date(world.start);
    at.setMonth(at.getMonth() - monthsAgo);
    const type = sipDate ? 'SIP_MF_ORDER_ITEM' : 'LUMPSUM_MF_ORDER_ITEM';
    book.pay(book.add(at, [{ fundId, type, amount }], { sipDate }), at);
  }
  return { book };
});

/** A person's practice portfolio. It has the same rules as the real one, without payments, KYC and waiting times. */
export function practiceBookOf(person: Person, world: World): Book {
  const { book } = books(person, world);
  book.settle();
  return book;
}

/** Removes all practice orders, so that the wallet is full again. */
export function forgetPractice(person: Person, world: World): void {
  books(person, world).book = emptyBook(person, world);
}

export interface PracticeOrder {
  orderType?: VirtualOrderType | null;
  productId?: number | null;
  amount?: number | null;
  sipDate?: number | null;
  folioNumber?: string | null;
  redeemAll?: boolean | null;
  units?: number | null;
}

/** Carries out a practice order at today's value. Returns the reason if it is refused, otherwise null. */
export function placePracticeOrder(person: Person, world: World, order: PracticeOrder): string | null {
  const market = marketOf(world);
  const book = practiceBookOf(person, world);
  const fund = market.fund(order.productId ?? 0);
  if (!fund || !order.orderType) return 'This order is incomplete.';
  const now = world.clock.now();
  const day = tradingDay(tradingIndex(dayOf(now)));
  const price = market.valueOn(fund, day);

  if (order.orderType === 'REDEMPTION_ORDER') {
    const folio = order.folioNumber ?? book.folioFor(fund.id);
    const held = unitsIn(book.ledger.lots(fund.id, folio));
    const sale = saleOf(order, price, held);
    if (held === 0) return 'You no longer hold this fund.';
    if (!(sale.units > 0)) return 'Enter how much you want to redeem.';
    if (sale.units > held) return `You can redeem ${held} units at most.`;
    const { items } = book.add(now, [{ ...sale, fundId: fund.id, folio, type: 'REDEEM_MF_ORDER_ITEM' }], {
      paidAt: now,
    });
    for (const item of items) book.carryOut(item, day);
    // The app lists a practice SIP only with its holding, and can't stop it, so both end together.
    const isSold = unitsIn(book.ledger.lots(fund.id, folio)) === 0;
    const ending = book.sips.filter((sip) => isSold && sip.fundId === fund.id && sip.folio === folio);
    for (const sip of ending) sip.status = 'CANCELLED';
    return null;
  }

  const amount = order.amount ?? 0;
  const isSip = order.orderType === 'SIP_ORDER';
  if (!(amount > 0)) return 'Enter an amount.';
  if (isSip && !fund.sipDates.includes(order.sipDate ?? 0)) return `Choose a SIP date that ${fund.name} offers.`;
  if (amount > walletOf(book)) return 'There is not enough money in your practice wallet.';
  const held = new Set(book.ledger.lots().map(({ fundId }) => fundId));
  if (!held.has(fund.id) && held.size >= MOST_FUNDS) return `You can practise with ${MOST_FUNDS} funds at most.`;
  const type = isSip ? 'SIP_MF_ORDER_ITEM' : 'LUMPSUM_MF_ORDER_ITEM';
  const placed = book.add(now, [{ fundId: fund.id, type, amount }], { sipDate: isSip ? order.sipDate : null });
  book.pay(placed, now);
  for (const item of placed.items) book.carryOut(item, day);
  return null;
}

export const practiceTypeOf = (item: Parameters<typeof isRedemption>[0]): VirtualOrderType =>
  isRedemption(item) ? 'REDEMPTION_ORDER' : item.type === 'SIP_MF_ORDER_ITEM' ? 'SIP_ORDER' : 'LUMPSUM_ORDER';
