import type { OrderState } from '@/names/enums';
import { dayOf, midnight, slashDay } from '../days';
import { type Context, type Domain, signedIn } from '../domain';
import { STAMP_DUTY } from '../funds/figures';
import { marketOf } from '../funds/market';
import { round } from '../funds/values';
import { isRedemption, type Order, type OrderItem } from '../investing/book';
import { bookOf } from '../investing/books';
import { unitsFor, unitsIn } from '../investing/ledger';
import { statusOf } from '../investing/orderHistory';
import { bankAccountsOf, primaryAccount } from '../person/bankAccounts';
import { kycOf } from '../person/kyc';

function find(context: Context, id: string): { order: Order; item: OrderItem } | undefined {
  const { orders } = bookOf(signedIn(context), context.world);
  const found = orders.flatMap((order) => order.items.map((item) => ({ order, item })));
  return found.find(({ item }) => item.id === id);
}

interface Step {
  state: OrderState | 'CREATED' | 'SCHEDULED' | 'CANCELLED';
  subHeader: string;
  message: string;
  action?: { label: string; taskType: string };
}

/** What has happened to an order item, and what it waits for. */
function stepsOf(order: Order, item: OrderItem, status: string): Step[] {
  const steps: Step[] = [{ state: 'SUCCESS', subHeader: 'Order placed', message: 'We have received your order.' }];
  if (status === 'CANCELLED') {
    steps.push({ state: 'CANCELLED', subHeader: 'Order cancelled', message: 'You cancelled this order.' });
    return steps;
  }
  if (status === 'UPCOMING_ORDER') {
    steps.push({ state: 'SCHEDULED', subHeader: 'Payment scheduled', message: 'Your bank pays it by mandate.' });
    return steps;
  }
  if (status === 'PAYMENT_ISSUE') {
    const action = { label: 'Place order again', taskType: 'PLACE_ORDER' };
    steps.push({ state: 'ERROR', subHeader: 'Payment failed', message: 'Nothing was debited.', action });
    return steps;
  }
  if (status === 'ORDER_UNSUCCESSFUL') {
    const action = { label: 'Place order again', taskType: 'PLACE_ORDER' };
    const message = 'The fund house did not accept it. Your bank gets the money back in 5 to 7 days.';
    steps.push({ state: 'ERROR', subHeader: 'Order unsuccessful', message, action });
    return steps;
  }
  if (!order.paidAt) {
    steps.push({ state: 'PROCESSING', subHeader: 'Payment', message: 'We are waiting for your payment.' });
    return steps;
  }
  if (!isRedemption(item)) {
    steps.push({ state: 'SUCCESS', subHeader: 'Payment received', message: 'Your bank has paid.' });
  }
  if (status === 'KYC_PENDING') {
    const action = { label: 'Complete KYC', taskType: 'KYC' };
    steps.push({ state: 'WARNING', subHeader: 'KYC needed', message: 'The fund house asks for your KYC.', action });
  } else if (status === 'KYC_PROCESSING') {
    steps.push({ state: 'PROCESSING', subHeader: 'KYC under review', message: 'This takes two to three days.' });
  } else if (status === 'DELAY_FROM_AMC') {
    const message = 'The fund house takes longer than usual.';
    steps.push({ state: 'WARNING', subHeader: 'Delayed by the fund house', message });
  } else if (item.done) {
    const message = isRedemption(item) ? 'The money is on its way to your bank.' : 'The units are in your folio.';
    steps.push({ state: 'SUCCESS', subHeader: 'Order complete', message });
  } else {
    steps.push({ state: 'PROCESSING', subHeader: 'With the fund house', message: 'This takes two trading days.' });
  }
  return steps;
}

function track(context: Context, order: Order, item: OrderItem) {
  const { world } = context;
  const person = signedIn(context);
  const market = marketOf(world);
  const fund = market.fund(item.fundId);
  const [status, state] = statusOf(order, item, market.today(), kycOf(person, world));
  const account =
    bankAccountsOf(person, world).find(({ id }) => id === order.accountId) ?? primaryAccount(person, world);
  const nav = fund && item.done && item.valueDay !== null ? market.valueOn(fund, item.valueDay) : null;
  const sale = bookOf(person, world).ledger.sales.find(({ source }) => source === item.id);
  const isSale = isRedemption(item);
  const stampDuty = isSale ? null : round((item.amount * STAMP_DUTY) / 100);
  const sold = sale && round(unitsIn(sale.parts) * sale.price - sale.exitLoad);
  return {
    simplifiedOrderItemStatus: status,
    simplifiedOrderItemState: state,
    fundId: item.fundId,
    orderId: item.id,
    folioNumber: item.folio,
    actualAmountAllotted: nav === null ? null : isSale ? (sold ?? null) : round(item.amount - (stampDuty ?? 0)),
    orderItemType: item.type,
    orderAmount: item.amount,
    stampDuty,
    exitLoad: sale?.exitLoad ?? null,
    unitsAllocated: sale ? unitsIn(sale.parts) : nav === null ? null : unitsFor(item.amount, nav),
    navAllocated: nav,
    date: order.placedAt.toLocaleString('en-IN', { dateStyle: 'medium', timeStyle: 'short' }),
    navDate: nav === null || item.valueDay === null ? null : slashDay(item.valueDay),
    sipDate: order.sipDate === null ? null : String(order.sipDate),
    bankAccountNumber: account?.accountNo ?? null,
    bankName: account?.nameOfBank ?? null,
    isRedeemByUnits: isSale && item.units !== null,
    bankLogo: account?.bankLogoUrl ?? null,
    processingDate: order.debitOn === null ? null : midnight(order.debitOn).toISOString(),
    history: stepsOf(order, item, status).map((step, index) => ({
      ...step,
      priority: index,
      action: step.action ? { ...step.action, url: null, priority: 1 } : null,
    })),
    scheduledOrder: status === 'UPCOMING_ORDER',
  };
}

export const domain: Domain = {
  name: 'orderTracking',
  resolvers: {
    Query: {
      orderTrackingDetails(_: unknown, { externalId }: { externalId: string }, context) {
        const found = find(context, externalId);
        return found ? track(context, found.order, found.item) : null;
      },
    },
    Mutation: {
      cancelScheduledOrder(_: unknown, { invOrderId }: { invOrderId: string }, context) {
        const order = find(context, invOrderId)?.order;
        const isWaiting =
          !!order && !order.paidAt && !order.refused && (order.debitOn ?? 0) > dayOf(context.world.clock.now());
        if (!isWaiting) return { success: false, message: 'Only an order that waits for its debit can be cancelled.' };
        order.refused = 'cancelled';
        return { success: true, message: null };
      },
    },
  },
};
