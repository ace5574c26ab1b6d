import type { OrderStatus } from '@/names/enums';
import type { OrderType, SimplifiedSipSwitchStatus, SipStatus } from '@/names/schemaEnums';
import { addMonths, type Day, dayOf, dayOfMonth, midnight, tradingDay, tradingIndex } from '../days';
import { STAMP_DUTY } from '../funds/figures';
import type { Market } from '../funds/market';
import type { Fund } from '../funds/table';
import { round } from '../funds/values';
import { type Book, isRedemption, type Order, type OrderItem, type Sip } from './book';

/** Where money went. `daysAgo` counts from today; a weekend counts as the Friday before it. */
interface Place {
  /**
   * Id in `funds/table.ts`, which decides the rest: 648 is an ordinary fund, 380 locks its units for three years, 68
   * and 546 pay out at once, 1101 and 1102 are regular plans, 1111 pays dividends out, 1112 reinvests them.
   */
  fund: number;
  /** The fund house's usual one when left out. */
  folio?: string;
  daysAgo?: number;
}

export interface HoldingWish extends Place {
  /** What was paid … */
  amount?: number;
  /** … or how many units there are. */
  units?: number;
  /** Bought elsewhere, and read from a statement. */
  imported?: boolean;
}

export interface SipWish extends Place {
  amount: number;
  type?: Extract<OrderType, 'SIP_MF_ORDER_ITEM' | 'PRIME_SIP_MF_ORDER_ITEM'>;
  /** Day of the month … */
  sipDate?: number;
  /** … or how far the next instalment is. */
  dueInDays?: number;
  status?: SipStatus;
  /** When it was paused or cancelled. */
  stoppedDaysAgo?: number;
  switchStatus?: SimplifiedSipSwitchStatus;
}

export interface OrderWish extends Place {
  /** As the order history names it. */
  status: Exclude<OrderStatus, 'CREATED'> | 'PAYMENT_PENDING';
  type?: OrderType;
  amount?: number;
  /** What a redemption sells. */
  units?: number;
  /** When a scheduled order is debited. */
  inDays?: number;
  /** Day of the month, for the order that begins a SIP. */
  sipDate?: number;
}

const LATE_MORNING = 11 * 3_600_000;
/** By then the units of a payment are there, whatever weekend lies between. */
const ALLOTTED_AFTER = 4;

/** Writes investments into a book as if they had been made through the app, so that every figure follows from them. */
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

  /** The trading day up to so many days ago, on which the fund had a value. */
  tradedOn(id: number, daysAgo: number): Day {
    const fund = this.fund(id);
    const day = tradingDay(tradingIndex(this.today - daysAgo));
    if (day < fund.launch) throw new Error(`${fund.name} did not exist ${daysAgo} days ago.`);
    return day;
  }

  private at(day: Day): Date {
    return new Date(Math.min(this.now.getTime(), midnight(day).getTime() + LATE_MORNING));
  }

  /** What has to be paid for so many units, stamp duty included. */
  priceOf(fund: number, units: number, day: Day): number {
    const worth = units * this.market.valueOn(this.fund(fund), day);
    return Math.ceil((worth / (1 - STAMP_DUTY / 100)) * 100 - 1e-6) / 100;
  }

  /** The units are there, whatever the investor's KYC says. */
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
    this.live(sip, wish);
    for (const { paidAt, items } of this.book.orders.slice(this.book.orders.indexOf(order))) {
      if (paidAt && this.today - dayOf(paidAt) > ALLOTTED_AFTER) this.complete(paidAt, items);
    }
    this.book.settle();
    if (due !== null && sip.next !== due) {
      throw new Error(`This SIP is too young for an instalment in ${dueInDays} days: let it begin earlier.`);
    }
    return { externalId: sip.id, productId: fund, folioNumber: sip.folio, orderItemId: order.items[0]!.id };
  }

  /** What happened to a SIP since it began. */
  private live(sip: Sip, { status = 'ACTIVE', switchStatus = 'NOT_INITIATED', stoppedDaysAgo = 0 }: SipWish): void {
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
    this.bring(order, status);
    this.book.settle();
    if (statusOf(order) !== status) {
      throw new Error(`This order can't be ${status}: it would be ${statusOf(order)} by now.`);
    }
    return { externalId: order.items[0]!.id, productId: fund, folioNumber: folio };
  }

  private bring(order: Order, status: OrderWish['status']): void {
    if (status === 'PAYMENT_PENDING' || status === 'UPCOMING_ORDER') return;
    if (status === 'PAYMENT_ISSUE') order.refused = 'payment';
    else if (status === 'CANCELLED') order.refused = 'cancelled';
    else if (status === 'ORDER_UNSUCCESSFUL') Object.assign(order, { paidAt: order.placedAt, refused: 'fundHouse' });
    else this.book.pay(order, order.placedAt);
    if (status === 'DELAY_FROM_AMC') order.delayedUntil = this.today + 10;
    if (status === 'ORDER_COMPLETE') this.complete(order.placedAt, order.items);
  }
}
