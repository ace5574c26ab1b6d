import { getFormattedDate } from '@/services/dates';
import { type Day, dayOf, midnight, momentOf, nextTradingDay, tradingDay, tradingIndex } from '../days';
import { refusal } from '../domain';
import { marketOf } from '../funds/market';
import type { Fund } from '../funds/table';
import { round } from '../funds/values';
import { type Person, reached } from '../people';
import { primaryAccount } from '../person/bankAccounts';
import type { World } from '../world';
import type { Book } from './book';
import { bookOf } from './books';
import { redemptionOf, spendToken } from './confirmation';
import { figuresOf } from './figures';
import { holdingIn } from './holdings';
import { costOf, exitLoadOf, freeLots, type Lot, saleOf, unitsIn } from './ledger';
import { LEAST_AT_ONCE, LEAST_REDEMPTION } from './limits';

/** Trading days until the money reaches the bank. */
const PAYOUT = 3;

/** The day on which the money of a sale reaches the bank. The app shows it before the sale and in the order. */
export const payoutDay = (valueDay: Day): Day => tradingDay(tradingIndex(valueDay) + PAYOUT);

/** Funds with instant redemption. It is limited to a part of the holding and to an amount per day. */
const INSTANT_FUNDS = [68, 546];
const INSTANT_SHARE = 0.9;
const INSTANT_LIMIT = 50_000;

/** The folio's number. Some screens send the external id instead. */
export const folioNumber = (folio: string | null | undefined): string => (folio ?? '').replace(/^folio-/, '');

/** Whether the person needs a one-time code to redeem. Some accounts don't. */
export const needsCode = (person: Person): boolean => reached(person, 'sipInvestor');

interface Folio {
  book: Book;
  fund: Fund;
  folio: string;
  lots: Lot[];
  free: Lot[];
  /** Units that can be sold now. */
  sellable: number;
  price: number;
}

function openFolio(person: Person, world: World, productId: number, folio: string): Folio {
  const market = marketOf(world);
  const book = bookOf(person, world);
  const fund = market.fund(productId);
  const lots = book.ledger.lots(productId, folio);
  const merger = fund && market.mergerOf(fund);
  if (merger) throw refusal(`This fund was merged into ${merger.into.name}. Your units are there.`);
  if (!fund || lots.length === 0) throw refusal('You hold no units of this fund in this folio.');
  const today = market.today();
  const [free, sellable] = [freeLots(lots, fund, today), book.sellableUnits(fund, folio)];
  return { book, fund, folio, lots, free, sellable, price: market.valueOn(fund, today) };
}

/** Orders from 2:30 pm on get the value of the next trading day. In minutes since midnight, local time. */
const CUT_OFF = 14 * 60 + 30;

function valueDayOf(today: Day, now: Date): Day {
  const isLate = now.getHours() * 60 + now.getMinutes() >= CUT_OFF;
  return nextTradingDay(isLate ? today + 1 : today);
}

/** The remaining lots after selling units, the oldest first. */
function afterSelling(lots: readonly Lot[], units: number): Lot[] {
  let leaving = units;
  return lots.flatMap((lot) => {
    const gone = Math.min(leaving, lot.units);
    leaving -= gone;
    return gone < lot.units ? [{ ...lot, units: lot.units - gone }] : [];
  });
}

/** The units that can be sold, by their exit load on the day whose value applies. */
function slabsOf({ fund, price }: Folio, free: readonly Lot[], valueDay: Day) {
  const [percent, days] = fund.kind.exitLoad;
  const slab = (value: number, low: number, high: number | null) => {
    const units = unitsIn(free.filter((lot) => exitLoadOf(lot, fund, valueDay) === value));
    return {
      exitLoadUnit: 'PERCENTAGE',
      exitLoadBreakPointUnit: 'DAYS',
      lowBreakPoint: low,
      highBreakPoint: high,
      value,
      units,
      amount: round(units * price),
    };
  };
  return percent ? [slab(percent, 0, days), slab(0, days, null)] : [slab(0, 0, null)];
}

export function redemptionDetails(person: Person, world: World, productId: number, folio: string) {
  const place = openFolio(person, world, productId, folio);
  const { book, fund, lots, free, sellable, price } = place;
  const today = marketOf(world).today();
  const valueDay = valueDayOf(today, world.clock.now());
  const worth = (units: number) => round(units * price);
  const units = unitsIn(lots);
  const locked = round(units - unitsIn(free), 3);
  const leaving = book.unitsBeingSold(fund.id, folio);
  return {
    productDetails: {
      issuingAuthority: fund.house.name,
      minRedeemableAmount: LEAST_REDEMPTION.amount,
      minRedeemableUnit: LEAST_REDEMPTION.units,
    },
    timelines: {
      expectedCompletionDate: getFormattedDate(midnight(payoutDay(valueDay))),
      applicableNavDate: getFormattedDate(midnight(valueDay)),
      isMarketHoliday: nextTradingDay(today) !== today,
    },
    transactionalDetails: {
      currentAmount: worth(units),
      currentUnits: units,
      currentNav: price,
      redeemableAmount: worth(sellable),
      redeemableUnits: sellable,
      returnPercentage: round((worth(units) / costOf(lots) - 1) * 100),
      xirr: figuresOf(marketOf(world), [holdingIn(book.ledger, fund, folio)]).xirr,
      currentNavDate: momentOf(marketOf(world).valuedOn()).toISOString(),
      lockedUnits: locked,
      lockedAmount: worth(locked),
      ongoingOrderUnits: leaving,
      ongoingOrderAmount: worth(leaving),
    },
    exitLoadDetails: slabsOf(place, afterSelling(free, leaving), valueDay),
    doPennyDrop: primaryAccount(person, world)?.check !== 'verified',
    redemption2FAEnabled: needsCode(person),
  };
}

export interface RedemptionRequest {
  productId?: number | null;
  folio?: string | null;
  amount?: string | null;
  units?: string | null;
  redeemAll?: boolean | null;
  otpToken?: string | null;
}

function saleAskedFor(request: RedemptionRequest, { sellable, price }: Folio, leastAmount: number) {
  const { amount, redeemAll } = request;
  const sale = saleOf(request, price, sellable);
  if (!(sale.units >= LEAST_REDEMPTION.units)) throw refusal('Enter how much you want to redeem.');
  if (sale.units > sellable) throw refusal(`You can redeem up to ${sellable} units now.`);
  if (amount && !redeemAll && Number(amount) < leastAmount) throw refusal(`Redeem at least ₹ ${leastAmount}.`);
  return sale;
}

/** The amount that can still be redeemed instantly: part of the folio, and at most the fund's limit per day. */
function instantLimitOf({ book, fund, sellable, price }: Folio, today: Day): number {
  const soldToday = book.orders
    .filter(({ placedAt }) => dayOf(placedAt) === today)
    .flatMap(({ items }) => items)
    .filter(({ type, fundId }) => type === 'INSTANTREDEEM_MF_ORDER_ITEM' && fundId === fund.id)
    .reduce((sum, { amount }) => sum + amount, 0);
  return Math.max(0, Math.min(INSTANT_LIMIT - soldToday, sellable * price * INSTANT_SHARE));
}

/** Sells units. The money is only paid to the verified primary account. */
export function redeem(person: Person, world: World, request: RedemptionRequest, isInstant = false) {
  const productId = request.productId ?? 0;
  const folio = folioNumber(request.folio);
  const place = openFolio(person, world, productId, folio);
  const account = primaryAccount(person, world);
  if (account?.check !== 'verified') throw refusal('Please verify your bank account first.');
  const sale = saleAskedFor(request, place, isInstant ? LEAST_AT_ONCE : LEAST_REDEMPTION.amount);
  const instantLimit = instantLimitOf(place, marketOf(world).today());
  if (isInstant && !INSTANT_FUNDS.includes(productId)) throw refusal('This fund pays out in some days only.');
  if (isInstant && sale.amount > instantLimit + 1) {
    throw refusal(`You can redeem up to ₹ ${Math.floor(instantLimit).toLocaleString('en-IN')} at once.`);
  }
  if (needsCode(person)) spendToken(redemptionOf(productId, folio, isInstant), request.otpToken, person, world);
  const type = isInstant ? 'INSTANTREDEEM_MF_ORDER_ITEM' : 'REDEEM_MF_ORDER_ITEM';
  const now = world.clock.now();
  const order = place.book.add(now, [{ ...sale, fundId: productId, type, folio }], {
    accountId: account.id,
  });
  const [item] = order.items;
  const today = marketOf(world).today();
  // The same day that the app has shown to the user.
  if (item) item.valueDay = isInstant ? today : valueDayOf(today, now);
  place.book.pay(order, now);
  if (isInstant && item) place.book.carryOut(item, today);
  return item;
}
