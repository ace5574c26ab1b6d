import type { Arranged } from '../../sandbox/domains/arranging';
import { isRedemption } from '../../sandbox/investing/book';
import { rupees } from '../../src/services/rupeeFormat';
import { type AnyRoad, road, type Server } from './road';

interface Sale {
  folio: Arranged['holdings'][number];
  sum: number;
}

const sold = ({ folio, sum }: { folio: string; sum: number }) => `sold ₹ ${sum} of folio ${folio}`;

async function salesOf({ book }: Server): Promise<string[]> {
  const items = (await book()).orders.flatMap((order) => order.items);
  return items.filter(isRedemption).map(({ amount, folio }) => sold({ folio, sum: amount }));
}

export const sales: AnyRoad[] = [
  road<Sale>({
    name: 'sale of a sum with a code',
    person: 'kabir',
    has: {
      afresh: true,
      bank: 'verified',
      holdings: [
        { fund: 648, amount: 50_000 },
        { fund: 1001, amount: 40_000 },
      ],
    },
    things: ({ holdings: [first, second] }) => [
      { folio: first!, sum: 1500 },
      { folio: second!, sum: 2000 },
    ],
    async way(user, { folio, sum }) {
      await user.open('DASHBOARD_INVESTMENT_DETAILS_V3', folio);
      await user.press('Redeem');
      await user.type('Amount to redeem', String(sum));
      await user.press('Redeem');
      await user.sees('Please enter the OTP');
    },
    press: (user) => user.typeCode('9820011008'),
    sends: ['verifyRedemptionOtp', 'updateCartAndRedeemWithOtp'],
    holds: salesOf,
    effect: ({ folio, sum }) => sold({ folio: folio.folioNumber, sum }),
    done: 'Redemption order placed',
    cancel: (user) => user.press('Close'),
    change: (user) => user.type('Amount to redeem', '15500'),
    listed: { at: ['PORTFOLIO_DASHBOARD_MY_ORDERS'], done: ({ sum }) => rupees(sum) },
  }),
];
