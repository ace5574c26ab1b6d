import type { GetOrderHistoryQuery } from '@/invest/documents.generated';
import { OrderStatus } from '@/names/enums';
import { OrderType } from '@/names/schemaEnums';
import { getReadableDate, readDate, readTime } from '@/services/dates';
import { NumberFormatUtils } from '@/services/numberFormat';
import { formatDays } from './exitLoad';
import type { HoldingToRedeem } from './redemptionParams';

type Holding = HoldingToRedeem['investmentTransaction'];

const DAY = 86_400_000;
/** The daily limit of instant redemptions in rupees, and the largest share of a holding that can be sold this way. */
export const DAILY_LIMIT = 50_000;
const SHARE = 0.9;

type OrderedItem = GetOrderHistoryQuery['orderHistory'][number]['orderItems'][number];

/** The sum of a fund's instant redemptions on a day, in rupees. */
export const paidOutAtOnce = (items: readonly OrderedItem[], fundId: string, day: Date): number =>
  items
    .filter(
      ({ productId, orderItemType, simplifiedOrderItemStatus, created_at }) =>
        String(productId) === fundId &&
        orderItemType === OrderType.INSTANTREDEEM_MF_ORDER_ITEM &&
        simplifiedOrderItemStatus !== OrderStatus.ORDER_UNSUCCESSFUL &&
        readDate(created_at)?.toDateString() === day.toDateString(),
    )
    .reduce((sum, { amount }) => sum + (amount ?? 0), 0);

/** Why this amount can't be sold; empty if it can. What the server has left out limits nothing: it checks each sale. */
export function saleProblem(
  amount: number,
  { currentAmount, redeemableAmount }: Pick<Holding, 'redeemableAmount' | 'currentAmount'>,
  least: number,
): string {
  if (amount > (currentAmount ?? Infinity)) return 'Amount to redeem cannot be more than the current value';
  if (amount > (redeemableAmount ?? Infinity)) {
    return 'Amount unavailable / partially available for redemption due to active lock in period';
  }
  return amount < least ? `Minimum redeemable amount is ${least}` : '';
}

/** The same for an instant redemption. */
export function instantProblem(
  amount: number,
  holding: Pick<Holding, 'redeemableAmount' | 'currentAmount'>,
  least: number,
  paidOutToday = 0,
): string {
  const leftToday = DAILY_LIMIT - paidOutToday;
  if (leftToday < least) return 'You have reached the insta redemption limit of this fund for today';
  if (amount <= 0) return `Enter amount more than equal to ${least}`;
  const limit = Math.min(leftToday, SHARE * (holding.redeemableAmount ?? Infinity));
  const tooMuch = amount > limit ? `Please enter an amount less than or equal to ₹${limit.toFixed(2)}` : '';
  return saleProblem(amount, holding, least) || tooMuch;
}

export interface FlatExitLoad {
  /** In rupees; 0 if there is none. */
  amount: number;
  /** Why it applies. */
  reason: string;
}

/** The exit load of a holding that was bought on a single day. */
export function flatExitLoad({ txnDate, product }: Pick<Holding, 'txnDate' | 'product'>, sum: number, now: number) {
  const { exitLoad, daysForFreeExit } = product.referProduct;
  // The day of the purchase begins at midnight UTC, which is how a date without a time is read.
  const held = Math.ceil(Math.abs(now - readTime(getReadableDate(txnDate))) / DAY);
  const percent = Number(exitLoad) || 0;
  const free = daysForFreeExit ?? 0;
  if (!(held < free) || percent === 0) return { amount: 0, reason: '' } satisfies FlatExitLoad;
  const time = free === 365 ? 'one year' : formatDays(free);
  const reason = `An exit load of ${percent}% is applicable as you are redeeming before ${time}.`;
  return { amount: NumberFormatUtils.roundNumber((sum * percent) / 100, 2), reason } satisfies FlatExitLoad;
}
