import type { OrderStatus } from '@/names/enums';
import type { OrderType, SimplifiedSipSwitchStatus, SipStatus } from '@/names/schemaEnums';
import { addMonths, type Day, dayOf, dayOfMonth, midnight, tradingDay, tradingIndex } from '../days';
import { STAMP_DUTY } from '../funds/figures';
import type { Market } from '../funds/market';
import type { Fund } from '../funds/table';
import { round } from '../funds/values';
import { type Book, isRedemption, type Order, type OrderItem, type Sip } from './book';

/** The fund and the folio of an investment. `daysAgo` counts from today; a weekend counts as the Friday before. */
interface Place {
  /**
   * Id in `funds/table.ts`. Examples: 648 is an ordinary fund, 380 locks its units for three years, 68 and 546 pay out
   * at once, 1101 and 1102 are regular plans, 1111 pays dividends, 1112 reinvests them.
   */
  fund: number;
  /** By default, the person's folio at the fund house. */
  folio?: string;
  daysAgo?: number;
}

export interface HoldingWish extends Place {
  /** The amount that was paid. Give this or `units`. */
  amount?: number;
  /** The number of units. */
  units?: number;
  /** Bought elsewhere and imported from a statement. */
  imported?: boolean;
}

export interface SipWish extends Place {
  amount: number;
  type?: Extract<OrderType, 'SIP_MF_ORDER_ITEM' | 'PRIME_SIP_MF_ORDER_ITEM'>;
  /** The day of the month. Give this or `dueInDays`. */
  sipDate?: number;
  /** Days until the next instalment. */
  dueInDays?: number;
  status?: SipStatus;
  /** When it was paused or cancelled. */
  stoppedDaysAgo?: number;
  switchStatus?: SimplifiedSipSwitchStatus;
}

export interface OrderWish extends Place {
  /** The status in the order history. */
  status: Exclude<OrderStatus, 'CREATED'> | 'PAYMENT_PENDING';
  type?: OrderType;
  amount?: number;
  /** Number of units that a redemption sells. */
  units?: number;
  /** Days until a scheduled order is debited. */
  inDays?: number;
  /** Day of the month, for an order that starts a SIP. */
  sipDate?: number;
}

const LATE_MORNING = 11 * 3_600_000;
/** Days after which the units of a payment are allotted, even with a weekend in between. */
const ALLOTTED_AFTER = 4;

/** Adds investments to a book as if the user had made them in the app, so that all figures are consistent. */
export class Arranger {
  private readonly today: Day;

  constructor(
    private readonly book: Book,
    private readonly market: Market,
    private readonly now: Date,
  ) {
    this.today = dayOf(now);
  }

  private fund(id: number): Fund {
    const fund = this.market.fund(id);
    if (!fund) throw new Error(`There is no fund ${id}.`);
    return fund;
  }

  /** The last trading day up to so many days ago. The fund must have existed then. */
  tradedOn(id: number, daysAgo: number): Day {
    const fund = this.fund(id);
    const day = tradingDay(tradingIndex(this.today - daysAgo));
    if (day < fund.launch) throw new Error(`${fund.name} did not exist ${daysAgo} days ago.`);
    return day;
  }

  private at(day: Day): Date {
    return new Date(Math.min(this.now.getTime(), midnight(day).getTime() + LATE_MORNING));
  }

  /** The price of a number of units, including stamp duty. */
  priceOf(fund: number, units: number, day: Day): number {
    const worth = units * this.market.valueOn(this.fund(fund), day);
    return Math.ceil((worth / (1 - STAMP_DUTY / 100)) * 100 - 1e-6) / 100;
  }

  /** Allots the units, whatever the state of the person's KYC. */
  private complete(paidAt: Date, items: readonly OrderItem[]): void {
    const day = tradingDay(tradingIndex(dayOf(paidAt)));
    for (const item of items) if (!item.done) this.book.carryOut(item, day);
  }

  holding({ fund, folio, daysAgo = 400, amount, units }: HoldingWish) {
    const day = this.tradedOn(fund, daysAgo);
    const paid = amount ?? (units && this.priceOf(fund, units, day));
    if (!paid) throw new Error('A holding needs an "amount" or its "units".');
    const order = this.book.add(this.at(day), [{ fundId: fund, type: 'LUMPSUM_MF_ORDER_ITEM', amount: paid, folio }]);
    this.book.pay(order, order.placedAt);
    this.complete(order.placedAt, order.items);
    return { productId: fund, folioNumber: order.items[0]!.folio };
  }

  sip(wish: SipWish) {
    const { fund, folio, amount, type = 'SIP_MF_ORDER_ITEM', daysAgo = 100, dueInDays } = wish;
    const due = dueInDays === undefined ? null : this.today + dueInDays;
    const sipDate = due === null ? (wish.sipDate ?? 5) : dayOfMonth(due);
    const at = this.at(this.tradedOn(fund, daysAgo));
    const order = this.book.add(at, [{ fundId: fund, type, amount, folio }], { sipDate });
    this.book.pay(order, at);
    const sip = this.book.sips.at(-1)!;
    this.applyStatus(sip, wish);
    for (const { paidAt, items } of this.book.orders.slice(this.book.orders.indexOf(order))) {
      if (paidAt && this.today - dayOf(paidAt) > ALLOTTED_AFTER) this.complete(paidAt, items);
    }
    this.book.settle();
    if (due !== null && sip.next !== due) {
      throw new Error(`This SIP is too young for an instalment in ${dueInDays} days: let it begin earlier.`);
    }
    return { externalId: sip.id, productId: fund, folioNumber: sip.folio, orderItemId: order.items[0]!.id };
  }

  /** Pays the past instalments of a SIP, and applies its status. */
  private applyStatus(
    sip: Sip,
    { status = 'ACTIVE', switchStatus = 'NOT_INITIATED', stoppedDaysAgo = 0 }: SipWish,
  ): void {
    if (switchStatus === 'SUCCESS') {
      this.payUntil(sip, addMonths(this.today, -1));
      this.payUntil(this.book.finishSwitch(sip), this.today);
      return;
    }
    const stopped = this.today - stoppedDaysAgo;
    this.payUntil(sip, stopped);
    Object.assign(sip, { switchStatus, status, stoppedAt: status === 'ACTIVE' ? null : this.at(stopped) });
  }

  private payUntil(sip: Sip, last: Day): void {
    while (sip.next <= last) this.book.payInstalment(sip, this.at(sip.next));
  }

  order(wish: OrderWish, statusOf: (order: Order) => string) {
    const { fund, type = 'LUMPSUM_MF_ORDER_ITEM', status, sipDate = null } = wish;
    const isDone = status === 'ORDER_COMPLETE';
    const day = this.tradedOn(fund, wish.daysAgo ?? (isDone ? 10 : 0));
    const at = wish.daysAgo || isDone ? this.at(day) : this.now;
    const price = this.market.valueOn(this.fund(fund), day);
    const units = isRedemption({ type }) ? (wish.units ?? round((wish.amount ?? 0) / price, 3)) : undefined;
    const amount = wish.amount ?? (units && round(units * price));
    if (!amount) throw new Error('An order needs an "amount"; a redemption may have "units" instead.');
    const folio = wish.folio ?? this.book.folioFor(fund);
    if (units && units > this.book.sellableUnits(this.fund(fund), folio)) {
      throw new Error(`Folio ${folio} has fewer units to sell than ${units}.`);
    }
    const order = this.book.add(at, [{ fundId: fund, type, amount, units, folio }], {
      sipDate,
      debitOn: status === 'UPCOMING_ORDER' || wish.inDays ? this.today + (wish.inDays ?? 10) : null,
    });
    this.setStatus(order, status);
    this.book.settle();
    if (statusOf(order) !== status) {
      throw new Error(`This order can't be ${status}: it would be ${statusOf(order)} by now.`);
    }
    return { externalId: order.items[0]!.id, productId: fund, folioNumber: folio };
  }

  private setStatus(order: Order, status: OrderWish['status']): void {
    if (status === 'PAYMENT_PENDING' || status === 'UPCOMING_ORDER') return;
    if (status === 'PAYMENT_ISSUE') order.refused = 'payment';
    else if (status === 'CANCELLED') order.refused = 'cancelled';
    else if (status === 'ORDER_UNSUCCESSFUL') Object.assign(order, { paidAt: order.placedAt, refused: 'fundHouse' });
    else this.book.pay(order, order.placedAt);
    if (status === 'DELAY_FROM_AMC') order.delayedUntil = this.today + 10;
    if (status === 'ORDER_COMPLETE') this.complete(order.placedAt, order.items);
  }
}
