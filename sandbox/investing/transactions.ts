import type { InvestmentType, MfTransactionsStatus, OrderType } from '@/names/schemaEnums';
import { dayOf, momentOf, slashDay } from '../days';
import { categoryOf } from '../funds/kinds';
import type { Market } from '../funds/market';
import type { Fund } from '../funds/table';
import { round } from '../funds/values';
import type { Book, Order, OrderItem } from './book';
import { isRedemption } from './book';
import { freeFrom, payoutOf, unitsFor, unitsIn } from './ledger';

const TYPES: Record<OrderType, InvestmentType> = {
  LUMPSUM_MF_ORDER_ITEM: 'LUMPSUM_MF',
  SIP_MF_ORDER_ITEM: 'SIP_MF',
  PRIME_SIP_MF_ORDER_ITEM: 'PRIME_SIP_MF',
  REDEEM_MF_ORDER_ITEM: 'REDEEM_MF',
  INSTANTREDEEM_MF_ORDER_ITEM: 'INSTANTREDEEM_MF',
};

/** A purchase or a sale, completed or pending. */
export interface Transaction {
  readonly fund: Fund;
  readonly folio: string;
  readonly type: InvestmentType;
  readonly amount: number;
  readonly navDate: string | null;
  readonly units: number | null;
  readonly nav: number | null;
  /** Today's value of the units that are not sold yet. Null if none are left. */
  readonly currentValue: number | null;
  /** In years. */
  readonly lockinPeriod: number;
  readonly status: MfTransactionsStatus;
  readonly orderItemExternalId: string;
  readonly transactionDate: string;
  readonly maturityDate: string | null;
}

function transactionOf(order: Order, item: OrderItem, bought: Fund, book: Book, market: Market): Transaction {
  const fund = market.mergerOf(bought)?.into ?? bought;
  const day = item.done ? item.valueDay : null;
  const nav = day === null ? null : market.valueOn(bought, day);
  const sale = book.ledger.sales.find(({ source }) => source === item.id);
  const allotted = nav === null ? null : unitsFor(item.amount, nav);
  const units = isRedemption(item) ? (sale ? unitsIn(sale.parts) : item.units) : allotted;
  const isPurchase = !isRedemption(item);
  const held = book.ledger.lots(fund.id, item.folio).filter(({ source }) => source === item.id);
  return {
    fund,
    folio: item.folio,
    type: TYPES[item.type],
    amount: sale ? payoutOf(sale) : item.amount,
    navDate: day === null ? null : momentOf(day).toISOString(),
    units,
    nav,
    currentValue: held.length > 0 ? round(unitsIn(held) * market.valueOn(fund, market.today())) : null,
    lockinPeriod: bought.lockIn / 12,
    status: order.refused ? 'FAILED' : item.done ? 'COMPLETE' : 'PROCESSING',
    orderItemExternalId: item.id,
    transactionDate: (order.paidAt ?? order.placedAt).toISOString(),
    maturityDate: isPurchase && bought.lockIn && day !== null ? momentOf(freeFrom(bought, day)).toISOString() : null,
  };
}

/** All purchases and sales, newest first. */
export function transactionsOf(book: Book, market: Market): Transaction[] {
  const items = book.orders
    .filter(({ paidAt, refused }) => paidAt || refused === 'payment')
    .flatMap((order) => order.items.map((item) => ({ order, item, fund: market.fund(item.fundId) })));
  return items
    .flatMap(({ order, item, fund }) => (fund ? [transactionOf(order, item, fund, book, market)] : []))
    .sort((a, b) => b.transactionDate.localeCompare(a.transactionDate));
}

const TAGS: Partial<Record<InvestmentType, string>> = {
  LUMPSUM_MF: 'Purchase',
  SIP_MF: 'SIP',
  PRIME_SIP_MF: 'SIP',
  REDEEM_MF: 'Redemption',
  INSTANTREDEEM_MF: 'Instant Redemption',
};

/** A transaction in the registrar's format. */
export function registrarRecord({ fund, amount, nav, units, type, transactionDate, navDate, ...past }: Transaction) {
  const tag = TAGS[type] ?? type;
  return {
    amount,
    category: categoryOf(fund),
    famount: amount.toFixed(2),
    fnav: nav?.toFixed(4) ?? '',
    formattedTrxnDate: slashDay(dayOf(new Date(transactionDate))),
    formattedTrxnTag: tag,
    fundName: fund.name,
    funits: units?.toFixed(3) ?? '',
    imageUrl: fund.house.logo,
    loadAmount: 0,
    nav,
    processDate: navDate,
    subCategory: fund.subCategory,
    transactionDate,
    transactionDescription: `${tag} ${past.status === 'COMPLETE' ? '' : '(in process)'}`.trim(),
    transactionMode: 'ONLINE',
    transactionNumber: past.orderItemExternalId,
    transactionType: type,
    trxnTag: tag.toUpperCase(),
    units,
  };
}
