/*
 * Describes five ways to sell fund units, four from real folios and one with practice money. Each
 * flow arranges two folios, so that Play has one sale and another of its kind, and walks to the
 * last press, which is a button or a typed code. The four real sales share salesOf, which turns
 * the orders in the book into sentences that must equal the text from effect, while the practice
 * sale reads a list of orders of its own.
 */
import type { Arranged, Arrangement } from '../../sandbox/domains/arranging';
import { isRedemption } from '../../sandbox/investing/book';
import { rupees } from '../../src/services/rupeeFormat';
import type { Journey } from '../journey';
import { type AnyFlow, type Flow, flow, type Server } from './flow';
import type { User } from './user';

/**
 * quantity and sum are equal when rupees are typed. For units they differ: 75 units at 20 rupees
 * make a sum of 1500.
 */
interface Sale {
  folio: Arranged['holdings'][number];
  /** What the user types, in rupees or in units. */
  quantity: number;
  /** What the sale brings. */
  sum: number;
}

const KABIR = '9820011008';
const FUNDS = [648, 1001];
/** The price of a unit of either fund, so that units and rupees differ. */
const PRICE = 20;

/** Folios with 2,500 and 2,000 units. */
async function twoFolios(journey: Journey, person: string): Promise<Arranged> {
  // Both entries hold the same price, so the sums in things can be worked out as units times
  // PRICE.
  for (const fund of FUNDS) await journey.fund(fund, { values: { 600: PRICE, 0: PRICE } });
  const [first, second] = FUNDS as [number, number];
  const holdings = [
    { fund: first, units: 2500, daysAgo: 500 },
    { fund: second, units: 2000, daysAgo: 500 },
  ];
  return journey.arrange(person, { afresh: true, bank: 'verified', holdings });
}

const sold = (folio: string, quantity: string) => `sold ${quantity} of folio ${folio}`;

async function salesOf({ book }: Server): Promise<string[]> {
  const items = (await book()).orders.flatMap((order) => order.items).filter(isRedemption);
  // A sale of 1500 rupees reads "sold ₹ 1500 of folio" and the folio number, one of 75 units "sold
  // 75 units of folio", and an instant one has "at once" after the quantity. The numbers are
  // written as they come, so effect must not format them either.
  return items.map(({ amount, folio, isByAmount, type, units }) => {
    const quantity = isByAmount ? `₹ ${amount}` : `${units} units`;
    return sold(folio, type === 'INSTANTREDEEM_MF_ORDER_ITEM' ? `${quantity} at once` : quantity);
  });
}

async function openSale(user: User, { folio }: Sale): Promise<void> {
  await user.open('DASHBOARD_INVESTMENT_DETAILS_V3', folio);
  await user.press('Redeem');
}

/**
 * Looks for the sum and not the quantity, so a sale of 75 units is expected in the list as 1500
 * rupees.
 */
const listed: Flow<Sale>['listed'] = { at: ['PORTFOLIO_DASHBOARD_MY_ORDERS'], done: ({ sum }) => rupees(sum) };
const CODE_FIRST = { 'dead: unsent': 'a user who leaves before the code is checked has cancelled the sale' };
const NO_QUESTION = { 'held: cancel': 'nothing is asked after the last press' };

/**
 * At PRICE these folios are worth 10,000 and 8,000 rupees, enough for the sales of 1500 and 2000
 * and for the changed amount of 5500.
 */
const practice: Arrangement['practice'] = {
  afresh: true,
  holdings: [
    { fund: 648, folio: 'VP100482', units: 500, daysAgo: 400 },
    { fund: 1001, folio: 'VP100483', units: 400, daysAgo: 400 },
  ],
};

export const sales: AnyFlow[] = [
  flow<Sale>({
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
      { folio: first!, quantity: 1500, sum: 1500 },
      { folio: second!, quantity: 2000, sum: 2000 },
    ],
    // Redeem is pressed twice, once in openSale to reach the form and once here to get to the
    // code. Neither press decides the sale, which waits for the code to be typed.
    async prepare(user, sale) {
      await openSale(user, sale);
      await user.type('Amount to redeem', String(sale.quantity));
      await user.press('Redeem');
      await user.sees('Please enter the OTP');
    },
    press: (user) => user.typeCode(KABIR),
    sends: ['verifyRedemptionOtp', 'updateCartAndRedeemWithOtp'],
    serverState: salesOf,
    effect: ({ folio, sum }) => sold(folio.folioNumber, `₹ ${sum}`),
    done: 'Redemption order placed',
    cancel: (user) => user.press('Close'),
    change: (user) => user.type('Amount to redeem', '15500'),
    listed,
    never: CODE_FIRST,
  }),
  flow<Sale>({
    name: 'sale of units',
    person: 'arjun',
    // Play calls this instead of arranging by itself, so the name has to be given again. It must
    // be the flow's person, whose book serverState reads.
    has: (journey) => twoFolios(journey, 'arjun'),
    things: ({ holdings: [first, second] }) => [
      { folio: first!, quantity: 75, sum: 75 * PRICE },
      { folio: second!, quantity: 110, sum: 110 * PRICE },
    ],
    async prepare(user, sale) {
      await openSale(user, sale);
      await user.press('Units');
      await user.type('Units to redeem', String(sale.quantity));
    },
    press: 'Redeem',
    sends: ['updateCartAndRedeem'],
    serverState: salesOf,
    effect: ({ folio, quantity }) => sold(folio.folioNumber, `${quantity} units`),
    done: 'Redemption order placed',
    change: (user) => user.type('Units to redeem', '750'),
    listed,
    never: NO_QUESTION,
  }),
  flow<Sale>({
    name: 'sale of everything',
    person: 'arjun',
    has: (journey) => twoFolios(journey, 'arjun'),
    // Nothing is typed in this flow, so the quantities must be the units that twoFolios arranges.
    // 2500 units at 20 rupees make 50,000, and 2000 make 40,000.
    things: ({ holdings: [first, second] }) => [
      { folio: first!, quantity: 2500, sum: 2500 * PRICE },
      { folio: second!, quantity: 2000, sum: 2000 * PRICE },
    ],
    async prepare(user, sale) {
      await openSale(user, sale);
      await user.press('Redeem all');
    },
    press: 'Redeem all',
    sends: ['updateCartAndRedeem'],
    serverState: salesOf,
    effect: ({ folio, quantity }) => sold(folio.folioNumber, `${quantity} units`),
    done: 'Redemption order placed',
    change: (user) => user.type('Amount to redeem', '1500'),
    listed,
    never: NO_QUESTION,
  }),
  flow<Sale>({
    name: 'sale at once',
    person: 'kabir',
    has: {
      afresh: true,
      bank: 'verified',
      holdings: [
        { fund: 68, amount: 40_000 },
        { fund: 546, amount: 30_000 },
      ],
    },
    things: ({ holdings: [first, second] }) => [
      { folio: first!, quantity: 1500, sum: 1500 },
      { folio: second!, quantity: 2000, sum: 2000 },
    ],
    async prepare(user, sale) {
      await openSale(user, sale);
      await user.press('Insta Redeem');
      await user.type('Amount to redeem', String(sale.quantity));
      await user.press('CONFIRM');
      await user.press('REDEEM');
      await user.sees('Please enter the OTP');
    },
    press: (user) => user.typeCode(KABIR),
    sends: ['verifyRedemptionOtp', 'updateCartAndInstaRedeemWithOtp'],
    serverState: salesOf,
    // The words "at once" tell this sale from an ordinary one of the same sum and folio, so an
    // instant sale that was booked as a normal one doesn't match.
    effect: ({ folio, sum }) => sold(folio.folioNumber, `₹ ${sum} at once`),
    done: 'Redemption request submitted',
    cancel: (user) => user.press('Close'),
    change: (user) => user.type('Amount to redeem', '15500'),
    listed,
    never: CODE_FIRST,
  }),
  flow<Sale>({
    name: 'sale with practice money',
    person: 'arjun',
    async has(journey) {
      for (const fund of FUNDS) await journey.fund(fund, { values: { 600: PRICE, 0: PRICE } });
      return journey.arrange('arjun', { practice });
    },
    things: ({ practice }) => [
      { folio: practice!.holdings[0]!, quantity: 1500, sum: 1500 },
      { folio: practice!.holdings[1]!, quantity: 2000, sum: 2000 },
    ],
    async prepare(user, { folio: { productId, folioNumber }, quantity }) {
      await user.open('VIRTUAL_PORTFOLIO_INVESTMENT_DETAILS_ROUTE', { productId: String(productId), folioNumber });
      await user.press('Redeem');
      await user.type('Amount to redeem', String(quantity));
    },
    press: 'Redeem',
    sends: ['PlaceVirtualfFolioOrder'],
    // Orders of other types aren't filtered out here, so the type is part of the line. The line
    // names the fund and not the folio, and effect has to do the same.
    async serverState({ ask }) {
      const { allVirtualOrders } = await ask('{ allVirtualOrders { productId orderType amount } }');
      return allVirtualOrders.map(
        ({ productId, orderType, amount }: { productId: number; orderType: string; amount: number }) =>
          `${orderType} of ₹ ${amount} of fund ${productId}`,
      );
    },
    effect: ({ folio, sum }) => `REDEMPTION_ORDER of ₹ ${sum} of fund ${folio.productId}`,
    done: 'Redemption order placed',
    change: (user) => user.type('Amount to redeem', '5500'),
    listed: { at: ['VIRTUAL_PORTFOLIO_ORDERS_ROUTE'], done: ({ sum }) => rupees(sum) },
    never: NO_QUESTION,
  }),
];
