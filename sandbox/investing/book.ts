import type { OrderType, SimplifiedSipSwitchStatus, SipStatus } from '@/names/schemaEnums';
import { addMonths, type Day, dayOf, midnight, momentOf, nextTradingDay, tradingDay, tradingIndex } from '../days';
import { dividendsOf } from '../funds/dividends';
import { HOUSES } from '../funds/houses';
import type { Market } from '../funds/market';
import type { Fund } from '../funds/table';
import { round } from '../funds/values';
import { Ledger, type Lot, type Sale, unitsIn } from './ledger';
import { heldSince } from './mergers';
import { dayOfMonthFrom, secondInstalment } from './sipDates';

export interface OrderItem {
  readonly id: string;
  readonly fundId: number;
  readonly type: OrderType;
  readonly folio: string;
  /** The amount paid, or the expected proceeds of a redemption. */
  readonly amount: number;
  /** Number of units that a redemption sells. */
  readonly units: number | null;
  /** Whether the user redeems a fixed amount, whatever the value of a unit on the day of the sale. */
  readonly isByAmount?: boolean;
  readonly isOfPack?: boolean;
  /** The SIP that this instalment belongs to. The first item, which starts a SIP, has none. */
  readonly sip?: string;
  /** The day whose value applies. Null while the order waits for something. */
  valueDay: Day | null;
  done: boolean;
}

export interface Order {
  /** Id of the payment gateway's order. Null for an order without a checkout. */
  readonly gatewayId: string | null;
  readonly placedAt: Date;
  items: readonly OrderItem[];
  readonly sipDate: number | null;
  readonly accountId: number | null;
  /** The mandate that was debited. Before that, the one that the user has chosen for the payment. */
  mandateId: string | null;
  /** Day on which the mandate is debited. */
  readonly debitOn: Day | null;
  paidAt: Date | null;
  /** Refused by the bank, cancelled by the user, or refused by the fund house, which returns the money. */
  refused: 'payment' | 'cancelled' | 'fundHouse' | null;
  /** Day until which the fund house delays the order. */
  delayedUntil: Day | null;
}

export interface Sip {
  readonly id: string;
  fundId: number;
  readonly folio: string;
  readonly type: OrderType;
  amount: number;
  readonly isOfPack: boolean;
  sipDate: number;
  readonly begun: Day;
  /** The mandate that the user has chosen, if any. Others debit the SIP only if there is none for its account. */
  mandateId: string | null;
  /** Day of the next debit. */
  next: Day;
  status: SipStatus;
  /** When it was paused or cancelled. */
  stoppedAt: Date | null;
  /** When the user has paid the next instalment early. */
  paidAhead: Date | null;
  /** State of its switch to the direct plan, which happens on the day of the next instalment. */
  switchStatus: SimplifiedSipSwitchStatus;
  /** The SIP in the regular plan that this one has replaced. */
  readonly successorOf: string | null;
}

/** What the book needs to know about its owner. */
export interface Owner {
  readonly id: string;
  /** The day since which fund houses accept the owner's orders, or null. */
  kycApprovedSince(): Day | null;
  /** The id of a mandate that covers a debit of this amount. With `mandateId`, only those for the same account count. */
  payingMandate(amount: number, mandateId?: string | null): string | undefined;
  /** In the practice portfolio, units are allotted at once and never locked. */
  readonly isPractising?: boolean;
}

export interface NewItem {
  fundId: number;
  type: OrderType;
  amount: number;
  units?: number;
  isByAmount?: boolean;
  isOfPack?: boolean;
  folio?: string;
  sip?: string;
}

/** Trading days from the day of the value until the units are allotted, or a redemption is complete. */
const ALLOTMENT = 2;
const MONTHS_OF_PAUSE = 3;
const DEBIT_HOUR = 10 * 3_600_000;

const sipBegunBy = ({ id }: Pick<OrderItem, 'id'>) => `sip-${id}`;

export const isRedemption = ({ type }: Pick<OrderItem, 'type'>): boolean =>
  type === 'REDEEM_MF_ORDER_ITEM' || type === 'INSTANTREDEEM_MF_ORDER_ITEM';

/** Whether the order is paid and the money was not returned. */
export const isPaid = ({ paidAt, refused }: Pick<Order, 'paidAt' | 'refused'>): boolean => paidAt !== null && !refused;

/** The first day of a SIP that is paid by mandate. Its money is debited earlier. */
export const firstSipDay = ({ debitOn, sipDate }: Pick<Order, 'debitOn' | 'sipDate'>): Day | null =>
  debitOn !== null && sipDate ? dayOfMonthFrom(sipDate, debitOn) : null;

/** Whether a SIP was cancelled, or replaced by one in the direct plan. */
export const hasEnded = ({ status, switchStatus }: Sip): boolean =>
  status === 'CANCELLED' || switchStatus === 'SUCCESS';

const monthAfter = ({ sipDate, next }: Sip): Day => dayOfMonthFrom(sipDate, addMonths(next, 1) - 3);

/** The day of the next instalment that the user has not paid early. */
export const nextUnpaid = (sip: Sip): Day => (sip.paidAhead ? monthAfter(sip) : sip.next);

const startsSip = ({ type }: OrderItem): boolean => type === 'SIP_MF_ORDER_ITEM' || type === 'PRIME_SIP_MF_ORDER_ITEM';

/** The orders, SIPs and units of one investor. `settle` carries out everything that is due. */
export class Book {
  readonly ledger: Ledger;
  readonly orders: Order[] = [];
  readonly sips: Sip[] = [];
  private items = 0;
  /** Orders with an item that is not done yet. */
  private readonly unfinished = new Set<Order>();
  private readonly instalments = new Map<string, { order: Order; item: OrderItem }[]>();
  private readonly reinvestedUntil = new Map<string, Day>();

  constructor(
    private readonly market: Market,
    private readonly owner: Owner,
  ) {
    this.ledger = new Ledger(!owner.isPractising);
  }

  private fund(id: number): Fund {
    const fund = this.market.fund(id);
    if (!fund) throw new Error(`There is no fund ${id}.`);
    return fund;
  }

  /** The investor's folio at the fund house, which is the same for all its funds. */
  folioFor(fundId: number): string {
    const house = Object.values(HOUSES).indexOf(this.fund(fundId).house as never);
    return `${this.owner.id}${String(house + 1).padStart(2, '0')}`;
  }

  add(
    placedAt: Date,
    items: readonly NewItem[],
    more: Partial<
      Pick<Order, 'gatewayId' | 'sipDate' | 'accountId' | 'mandateId' | 'debitOn' | 'paidAt' | 'refused'>
    > = {},
  ): Order {
    const order: Order = {
      gatewayId: null,
      placedAt,
      sipDate: null,
      accountId: null,
      mandateId: null,
      debitOn: null,
      paidAt: null,
      refused: null,
      delayedUntil: null,
      ...more,
      items: items.map((item) => ({
        units: null,
        ...item,
        folio: item.folio ?? this.folioFor(item.fundId),
        id: this.owner.id + String(++this.items).padStart(4, '0'),
        valueDay: null,
        done: false,
      })),
    };
    this.orders.push(order);
    this.unfinished.add(order);
    for (const item of order.items) {
      const sip = item.sip ?? sipBegunBy(item);
      this.instalments.set(sip, [...(this.instalments.get(sip) ?? []), { order, item }]);
    }
    return order;
  }

  /** Marks an order as paid, and starts its SIPs. Further calls do nothing. */
  pay(order: Order, at: Date): void {
    if (order.paidAt) return;
    order.paidAt = at;
    order.refused = null;
    const begun = Math.max(dayOf(at), firstSipDay(order) ?? 0);
    const { sipDate } = order;
    if (!sipDate) return;
    for (const item of order.items.filter(startsSip)) {
      this.sips.push({
        id: sipBegunBy(item),
        fundId: item.fundId,
        folio: item.folio,
        type: item.type,
        amount: item.amount,
        isOfPack: item.isOfPack ?? false,
        sipDate,
        begun,
        mandateId: order.mandateId,
        next: secondInstalment(sipDate, begun),
        status: 'ACTIVE',
        stoppedAt: null,
        paidAhead: null,
        switchStatus: 'NOT_INITIATED',
        successorOf: null,
      });
    }
  }

  /** Cancels one item. The others of the order stay valid. */
  cancel(order: Order, item: OrderItem): void {
    const others = order.items.filter((one) => one !== item);
    if (others.length === 0) {
      order.refused = 'cancelled';
      return;
    }
    order.items = others;
    const alone: Order = { ...order, items: [item], refused: 'cancelled' };
    this.orders.splice(this.orders.indexOf(order) + 1, 0, alone);
    this.instalments.set(sipBegunBy(item), [{ order: alone, item }]);
  }

  /** Orders whose checkout has not reported a result. */
  inCheckout(): Order[] {
    return [...this.unfinished].filter(({ gatewayId, paidAt, refused }) => gatewayId && !paidAt && !refused);
  }

  settle(): void {
    const today = this.market.today();
    this.debitScheduled(today);
    this.debitSips(today);
    for (const sip of this.sips) this.cancelLongPaused(sip, today);
    this.allot(today);
    for (const order of this.unfinished) if (order.items.every(({ done }) => done)) this.unfinished.delete(order);
    this.merge(today);
    for (const [lot] of this.ledger.places()) this.reinvest(lot!, this.allottedUntil(today));
  }

  /** The last day whose orders are carried out by now. */
  private allottedUntil(today: Day): Day {
    return tradingDay(tradingIndex(today) - (this.owner.isPractising ? 0 : ALLOTMENT));
  }

  private debitScheduled(today: Day): void {
    for (const order of this.unfinished) {
      if (order.debitOn === null || order.debitOn > today || order.paidAt || order.refused) continue;
      const total = order.items.reduce((sum, { amount }) => sum + amount, 0);
      const payer = this.owner.payingMandate(total, order.mandateId);
      if (payer) {
        order.mandateId = payer;
        this.pay(order, new Date(midnight(order.debitOn).getTime() + DEBIT_HOUR));
      } else order.refused = 'payment';
    }
  }

  /** Fund houses cancel a SIP that was paused for this long. */
  private cancelLongPaused(sip: Sip, today: Day): void {
    if (sip.status !== 'PAUSED' || !sip.stoppedAt) return;
    const last = addMonths(dayOf(sip.stoppedAt), MONTHS_OF_PAUSE);
    if (last <= today) Object.assign(sip, { status: 'CANCELLED', stoppedAt: momentOf(last) } satisfies Partial<Sip>);
  }

  /**
   * Debits the instalments that are due, by date: a practice wallet may not last for all. Before the KYC is approved,
   * instalments are skipped.
   */
  private debitSips(today: Day): void {
    const approvedSince = this.owner.kycApprovedSince() ?? Number.POSITIVE_INFINITY;
    const oldest = () =>
      this.sips.reduce<Sip | null>((first, sip) => (sip.next < (first?.next ?? today + 1) ? sip : first), null);
    for (let sip = oldest(); sip; sip = oldest()) {
      if (sip.switchStatus === 'PROCESSING') this.finishSwitch(sip);
      const isDue = sip.status === 'ACTIVE' && !sip.paidAhead && sip.next >= approvedSince;
      if (isDue) this.addInstalment(sip);
      this.nextMonth(sip);
    }
  }

  private nextMonth(sip: Sip): void {
    sip.paidAhead = null;
    sip.next = monthAfter(sip);
  }

  /** The mandate that will pay the next instalment. */
  payerOf({ amount, mandateId }: Sip): string | null {
    return this.owner.payingMandate(amount, mandateId) ?? this.owner.payingMandate(amount) ?? null;
  }

  /** Adds the next instalment. Unless it was paid before, it is debited on its day, or refused without a mandate. */
  private addInstalment(sip: Sip, paidBefore?: Date): Order {
    const { id, fundId, type, amount, folio, next } = sip;
    const due = new Date(midnight(next).getTime() + DEBIT_HOUR);
    const mandateId = this.payerOf(sip);
    const paidAt = paidBefore ?? (mandateId ? due : null);
    return this.add(paidAt ?? due, [{ fundId, type, amount, folio, sip: id }], {
      debitOn: next,
      mandateId,
      paidAt,
      refused: paidAt ? null : 'payment',
    });
  }

  /** Orders the next instalment now, so that later changes of the SIP don't affect it. */
  scheduleInstalment(sip: Sip, at: Date): void {
    const { id, fundId, type, amount, folio, next } = sip;
    this.add(at, [{ fundId, type, amount, folio, sip: id }], { debitOn: next, mandateId: this.payerOf(sip) });
  }

  /** The user pays the next instalment without a mandate. */
  payInstalment(sip: Sip, at: Date): Order {
    const order = this.addInstalment(sip, at);
    if (dayOf(at) < sip.next) sip.paidAhead = at;
    else this.nextMonth(sip);
    return order;
  }

  /** Replaces a SIP by one in the direct plan, from the next instalment on. */
  finishSwitch(sip: Sip): Sip {
    const fundId = this.fund(sip.fundId).directPlan;
    if (!fundId) throw new Error(`${this.fund(sip.fundId).name} has no direct plan.`);
    const folio = `${this.folioFor(fundId)}/1`;
    const amount = Math.max(sip.amount, this.fund(fundId).minSip);
    const successor: Sip = {
      ...sip,
      id: `${sip.id}-direct`,
      fundId,
      folio,
      amount,
      begun: nextUnpaid(sip),
      // The switch also resumes a paused SIP.
      status: 'ACTIVE',
      stoppedAt: null,
      switchStatus: 'NOT_INITIATED',
      successorOf: sip.id,
    };
    this.sips.push(successor);
    Object.assign(sip, {
      switchStatus: 'SUCCESS',
      status: 'PAUSED',
      stoppedAt: momentOf(sip.next),
    } satisfies Partial<Sip>);
    return successor;
  }

  /** Carries out purchases and sales by date, so that a sale finds the units that were bought before it. */
  private allot(today: Day): void {
    const approvedSince = this.owner.kycApprovedSince();
    if (approvedSince === null) return;
    const waiting = [...this.unfinished].flatMap((order) =>
      isPaid(order) && today >= (order.delayedUntil ?? 0)
        ? order.items.filter((item) => !item.done).map((item) => ({ order, item }))
        : [],
    );
    const dated = waiting.map(({ order, item }) => {
      const paid = dayOf(order.paidAt as Date);
      const ready = Math.max(paid, firstSipDay(order) ?? 0, approvedSince, this.fund(item.fundId).launch);
      item.valueDay ??= nextTradingDay(ready);
      return { item, valueDay: item.valueDay };
    });
    for (const { item, valueDay } of dated.sort((a, b) => a.valueDay - b.valueDay)) {
      if (valueDay <= this.allottedUntil(today)) this.carryOut(item, valueDay);
    }
  }

  /** Completes the pending sales of a fund before it is merged. */
  private sellBefore({ id }: Fund, day: Day): void {
    const waiting = [...this.unfinished].filter(isPaid).flatMap(({ items }) => items);
    for (const item of waiting) {
      if (isRedemption(item) && !item.done && item.fundId === id)
        this.carryOut(item, Math.min(item.valueDay ?? day, day));
    }
  }

  private merge(today: Day): void {
    for (const { from, into, day, rate } of this.market.mergers) {
      if (day > today) continue;
      this.sellBefore(from, day);
      this.ledger.exchange(from.id, into.id, rate);
      for (const sip of this.sips) if (sip.fundId === from.id) sip.fundId = into.id;
    }
  }

  /** Buys units with the dividends up to a day, for plans that reinvest them. All earlier purchases must be allotted. */
  private reinvest({ fundId, folio }: Pick<Lot, 'fundId' | 'folio'>, until: Day): void {
    const fund = this.fund(fundId);
    const place = `${fundId}/${folio}`;
    const since = this.reinvestedUntil.get(place) ?? 0;
    if (fund.plan !== 'DIVIDEND_REINVEST' || since >= until) return;
    this.reinvestedUntil.set(place, until);
    for (const { day, amount } of dividendsOf(this.market, fund)) {
      if (day <= since || day > until) continue;
      const entitled = unitsIn(this.ledger.lots(fundId, folio).filter((lot) => heldSince(this.market, lot) < day));
      const lot = { fundId, folio, day, price: this.market.valueOn(fund, day), source: 'dividend' };
      if (entitled > 0) this.ledger.buy(lot, round(entitled * amount));
    }
  }

  carryOut(item: OrderItem, valueDay: Day): void {
    const fund = this.fund(item.fundId);
    const entry = { folio: item.folio, day: valueDay, price: this.market.valueOn(fund, valueDay), source: item.id };
    if (isRedemption(item)) this.sell(fund, item, entry);
    else this.ledger.buy({ ...entry, fundId: fund.id }, item.amount);
    item.valueDay = valueDay;
    item.done = true;
  }

  private sell(fund: Fund, item: OrderItem, entry: Pick<Sale, 'folio' | 'day' | 'price' | 'source'>): void {
    // The sold units still get the dividends from before their sale.
    this.reinvest(item, entry.day);
    const units = item.units ?? 0;
    const wanted = round(item.amount / entry.price, 3);
    const isThere = wanted <= this.sellableUnits(fund, item.folio) + units;
    if (item.isByAmount && isThere) this.ledger.sell(fund, entry, wanted, item.amount);
    else this.ledger.sell(fund, entry, units);
  }

  /** The paid instalments of a SIP, oldest first. The first one is the item that started it. */
  instalmentsOf({ id }: Sip): { order: Order; item: OrderItem }[] {
    return (this.instalments.get(id) ?? []).filter(({ order }) => isPaid(order));
  }

  /** The units that a SIP has bought and that are not sold. */
  lotsOf(sip: Sip): Lot[] {
    const bought = new Set(this.instalmentsOf(sip).map(({ item }) => item.id));
    return this.ledger.lots(sip.fundId, sip.folio).filter(({ source }) => bought.has(source));
  }

  /** Units in pending redemptions. */
  unitsBeingSold(fundId: number, folio: string): number {
    const leaving = [...this.unfinished]
      .filter(isPaid)
      .flatMap(({ items }) => items)
      .filter((item) => isRedemption(item) && !item.done && item.fundId === fundId && item.folio === folio);
    return leaving.reduce((sum, item) => sum + (item.units ?? 0), 0);
  }

  /** Units that can be sold today: not locked, and not in a pending redemption. */
  sellableUnits(fund: Fund, folio: string): number {
    const free = unitsIn(this.ledger.free(fund, folio, this.market.today()));
    return round(Math.max(0, free - this.unitsBeingSold(fund.id, folio)), 3);
  }

  hasInvested(): boolean {
    return this.orders.some(({ paidAt }) => paidAt !== null);
  }

  /** Whether the investor has units of a fund, or has paid for some. */
  holds(fundId: number): boolean {
    const coming = [...this.unfinished].some(
      (order) =>
        isPaid(order) && order.items.some((item) => item.fundId === fundId && !item.done && !isRedemption(item)),
    );
    return coming || unitsIn(this.ledger.lots(fundId)) > 0;
  }

  /** The monthly amount of all active SIPs in a fund. */
  runningSip(fundId: number): number {
    const running = this.sips.filter((sip) => sip.status === 'ACTIVE' && sip.fundId === fundId);
    return running.reduce((sum, { amount }) => sum + amount, 0);
  }
}
