import type { OrderState, OrderStatus } from '@/names/enums';
import { titleOf } from '@/portfolio/orders/orderList';
import type { Day } from '../days';
import { dayOf, momentOf } from '../days';
import { offerState } from '../funds/figures';
import { categoryOf } from '../funds/kinds';
import type { Market } from '../funds/market';
import { asksForDocuments, isApproved, type KycCase } from '../person/kyc';
import { type Book, firstSipDay, type Order, type OrderItem } from './book';
import type { Gateway } from './gateway';
import { payoutOf } from './ledger';

type Status = [status: OrderStatus | 'PAYMENT_PENDING', state: OrderState];

/** The status of an order item, as the app knows it. */
export function statusOf(order: Order, item: OrderItem, today: Day, kyc: KycCase): Status {
  if (order.refused === 'cancelled') return ['CANCELLED', 'WARNING'];
  if (order.refused === 'payment') return ['PAYMENT_ISSUE', 'ERROR'];
  if (order.refused === 'fundHouse') return ['ORDER_UNSUCCESSFUL', 'ERROR'];
  if (item.done) return ['ORDER_COMPLETE', 'SUCCESS'];
  // An instalment may have been paid before its day.
  if (!order.paidAt && order.debitOn !== null && order.debitOn > today) return ['UPCOMING_ORDER', 'PROCESSING'];
  if (!order.paidAt) {
    return dayOf(order.placedAt) < today ? ['PAYMENT_ISSUE', 'ERROR'] : ['PAYMENT_PENDING', 'WARNING'];
  }
  if (isApproved(kyc) && (order.delayedUntil ?? 0) > today) return ['DELAY_FROM_AMC', 'WARNING'];
  if (isApproved(kyc)) return ['PROCESSING', 'PROCESSING'];
  return asksForDocuments(kyc) ? ['KYC_PENDING', 'WARNING'] : ['KYC_PROCESSING', 'PROCESSING'];
}

/** An order whose payment failed or was left in the checkout is not listed. */
function isAbandoned({ gatewayId, paidAt, refused }: Order, gateway: Gateway): boolean {
  return gatewayId !== null && !paidAt && !refused && gateway.order(gatewayId).failure !== null;
}

const listed = (book: Book, gateway: Gateway) => book.orders.filter((order) => !isAbandoned(order, gateway));

/** The number of listed orders, and of the cards that the app lists as ongoing: one for each fund of an order. */
export function countOrders(book: Book, now: Date, gateway: Gateway, kyc: KycCase) {
  const orders = listed(book, gateway);
  const ongoing = orders.flatMap((order) =>
    order.items.filter((item) => {
      const [simplifiedOrderItemStatus] = statusOf(order, item, dayOf(now), kyc);
      const shown = { createdAt: order.placedAt.getTime(), simplifiedOrderItemStatus };
      return titleOf(shown, now.getTime()) === 'Ongoing orders';
    }),
  );
  return { all: orders.length, ongoing: ongoing.length };
}

/** All orders of a book, newest first. */
export function orderHistory(book: Book, market: Market, gateway: Gateway, kyc: KycCase) {
  const today = market.today();
  // The amount of a pending sale is an estimate. For a completed one, the history shows the real proceeds.
  const payouts = new Map(book.ledger.sales.map((sale) => [sale.source, payoutOf(sale)]));
  const amountOf = ({ id, amount }: OrderItem) => payouts.get(id) ?? amount;
  return listed(book, gateway)
    .sort((a, b) => b.placedAt.getTime() - a.placedAt.getTime())
    .map((order) => {
      const funds = order.items.map((item) => market.fund(item.fundId)!);
      const statuses = order.items.map((item) => statusOf(order, item, today, kyc));
      // The app shows when an upcoming order is debited, and later the day of the SIP.
      const day = statuses[0]?.[0] === 'UPCOMING_ORDER' ? order.debitOn : (firstSipDay(order) ?? order.debitOn);
      return {
        totalAmount: order.items.reduce((sum, item) => sum + amountOf(item), 0),
        orderStatus: statuses[0]?.[0] ?? 'CREATED',
        processingDate: day === null ? null : momentOf(day).toISOString(),
        paymentStatus: order.paidAt ? 'PAID' : order.refused ? 'FAILED' : 'PENDING',
        // Left out of all other orders.
        isNfoOrder: funds.some((fund) => offerState(fund, today) !== null) || null,
        orderItems: order.items.map((item, index) => {
          const fund = funds[index]!;
          const [simplifiedOrderItemStatus, simplifiedOrderItemState] = statuses[index]!;
          return {
            productId: fund.id,
            productName: fund.name,
            productImageUrl: fund.house.logo,
            amount: amountOf(item),
            orderItemType: item.type,
            created_at: order.placedAt.toISOString(),
            category: categoryOf(fund),
            subCategory: fund.subCategory,
            purchaseMode: fund.mode,
            externalId: item.id,
            simplifiedOrderItemStatus,
            simplifiedOrderItemState,
          };
        }),
      };
    });
}
