import type { OrderType } from '@/names/schemaEnums';
import { addMonths, type Day, midnight, nextTradingDay } from '../days';
import type { Market } from '../funds/market';
import { type Person, reached, type Stage } from '../people';
import type { Book, NewItem } from './book';

const LUMPSUM: OrderType = 'LUMPSUM_MF_ORDER_ITEM';
const SIP: OrderType = 'SIP_MF_ORDER_ITEM';
const REDEMPTION: OrderType = 'REDEEM_MF_ORDER_ITEM';
const LATE_MORNING = 11 * 3_600_000;

interface PastOrder extends NewItem {
  /** People at this stage or later have made this order. */
  stage: Stage;
  monthsAgo?: number;
  daysAgo?: number;
  sipDate?: number;
}

const PAST_ORDERS: PastOrder[] = [
  { stage: 'veteran', monthsAgo: 49, fundId: 380, type: LUMPSUM, amount: 50_000 },
  { stage: 'veteran', monthsAgo: 38, fundId: 1111, type: LUMPSUM, amount: 120_000 },
  { stage: 'veteran', monthsAgo: 30, fundId: 546, type: LUMPSUM, amount: 80_000 },
  { stage: 'veteran', monthsAgo: 27, fundId: 433, type: LUMPSUM, amount: 60_000, folio: '5519028471' },
  { stage: 'investor', monthsAgo: 26, fundId: 433, type: LUMPSUM, amount: 40_000 },
  { stage: 'investor', monthsAgo: 19, fundId: 1044, type: LUMPSUM, amount: 75_000 },
  { stage: 'sipInvestor', monthsAgo: 14, fundId: 431, type: SIP, amount: 5000, sipDate: 5 },
  { stage: 'veteran', monthsAgo: 11, fundId: 380, type: LUMPSUM, amount: 50_000 },
  // In a regular plan, so that there is a SIP to switch.
  { stage: 'veteran', monthsAgo: 10, fundId: 1102, type: SIP, amount: 3000, sipDate: 10 },
  { stage: 'sipInvestor', monthsAgo: 8, fundId: 1022, type: SIP, amount: 2000, sipDate: 20 },
  { stage: 'veteran', monthsAgo: 6, fundId: 546, type: REDEMPTION, amount: 20_000, units: 11 },
  { stage: 'investor', monthsAgo: 3, fundId: 648, type: LUMPSUM, amount: 15_000 },
];

/** The first order of each investor. Without an approved KYC, it is recent and still waits. */
function firstOrder(person: Person): PastOrder {
  const daysAgo = reached(person, 'investor') ? 1000 : reached(person, 'kycUnderReview') ? 5 : 1;
  return { stage: 'firstOrder', daysAgo, fundId: 725, type: LUMPSUM, amount: 5000 };
}

/** Adds the person's past orders to the book. */
export function writeHistory(book: Book, person: Person, market: Market): void {
  const today = market.today();
  const dayOf = ({ monthsAgo, daysAgo = 0 }: PastOrder): Day =>
    monthsAgo ? nextTradingDay(addMonths(today, -monthsAgo)) : today - daysAgo;
  const past = [firstOrder(person), ...PAST_ORDERS].filter(({ stage }) => reached(person, stage));
  for (const order of past.sort((a, b) => dayOf(a) - dayOf(b))) {
    const { stage: _stage, monthsAgo: _months, daysAgo: _days, sipDate = null, ...item } = order;
    const at = new Date(midnight(dayOf(order)).getTime() + LATE_MORNING);
    book.pay(book.add(at, [item], { sipDate }), at);
  }
  book.settle();
}
