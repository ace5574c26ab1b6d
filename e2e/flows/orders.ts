import type { Arranged } from '../../sandbox/domains/arranging';
import { type AnyFlow, cardOf, flow } from './flow';

interface Scheduled {
  order: Arranged['orders'][number];
  amount: number;
}

const cancelled = (id: string) => `${id} is cancelled`;

export const orders: AnyFlow[] = [
  flow<Scheduled>({
    name: 'scheduled order cancelled',
    person: 'arjun',
    has: {
      afresh: true,
      mandate: 10_000,
      orders: [
        { fund: 648, amount: 5000, status: 'UPCOMING_ORDER', type: 'SIP_MF_ORDER_ITEM', inDays: 10, sipDate: 5 },
        { fund: 1001, amount: 3000, status: 'UPCOMING_ORDER', type: 'SIP_MF_ORDER_ITEM', inDays: 12, sipDate: 7 },
      ],
    },
    things: ({ orders: [first, second] }) => [
      { order: first!, amount: 5000 },
      { order: second!, amount: 3000 },
    ],
    async prepare(user, { order: { externalId, productId } }) {
      await user.open('ORDER_TRACKING_ROUTE', { externalId, productId });
      await user.press('Menu');
      await user.press('Cancel Order');
    },
    press: 'Yes, Cancel',
    sends: ['cancelScheduledOrder'],
    async serverState({ book }) {
      const taken = (await book()).orders.filter(({ refused }) => refused === 'cancelled');
      return taken.flatMap(({ items }) => items).map(({ id }) => cancelled(id));
    },
    effect: ({ order }) => cancelled(order.externalId),
    done: /^Cancelled$|Your order is cancelled/,
    offers: 'Menu',
    listed: { at: ['PORTFOLIO_DASHBOARD_MY_ORDERS'], undone: ({ amount }) => cardOf(amount, 'Schedule Date') },
    never: { 'held: cancel': 'the question closes with its answer', 'held: change': 'nothing is typed' },
  }),
];
