import { isRedemption, type Order } from '../../sandbox/investing/book';
import type { RouteName } from '../../src/names/routes';
import { rupees } from '../../src/services/rupeeFormat';
import { type AnyFlow, type Flow, flow, type Server } from './flow';
import type { User } from './user';

type Part = { fundId: number; amount: number };

/** One fund, or the parts of a pack. */
interface Purchase {
  parts: [Part, ...Part[]];
  /** The day of the month, for a SIP. */
  day?: number;
  packId?: string;
}

const PHONE = '9820011008';
const ORDER = 'updateCartAndPlaceOrderForPackV2';
const CONFIRM = 'processPayment';

const once = (fundId: number, amount: number): Purchase => ({ parts: [{ fundId, amount }] });
const monthly = (fundId: number, amount: number, day: number): Purchase => ({ parts: [{ fundId, amount }], day });

const pack = (packId: string, ...parts: [[number, number], ...[number, number][]]): Purchase => ({
  packId,
  parts: parts.map(([fundId, amount]) => ({ fundId, amount })) as Purchase['parts'],
});
const totalOf = ({ parts }: Purchase) => parts.reduce((sum, { amount }) => sum + amount, 0);

const bought = ({ parts, day }: { parts: readonly Part[]; day?: number | null }) =>
  `bought ${parts.map(({ fundId, amount }) => `₹ ${amount} of fund ${fundId}`).join(' and ')}${day ? `, monthly on the ${day}.` : ''}`;

const ordersOf = async ({ book }: Server) => (await book()).orders.filter(({ items }) => !items.some(isRedemption));
const inWords = ({ items, sipDate }: Order) => bought({ parts: items, day: sipDate });

/** Finds a paid order in the list. One that waits for its payment shows the same amount. */
const listed = (sum: number) => new RegExp(`${rupees(sum).replace(/\s/g, '\\s')}[^₹]*Processing`);

async function choosesFund(user: User, { parts: [{ fundId, amount }], day }: Purchase, folioType = 'real') {
  await user.open('NEW_FUND_ROUTE', { fundId, folioType });
  await user.press(day ? /^Monthly SIP/ : /^Lumpsum/);
  await user.type('Investment amount', String(amount));
  if (day) await user.press(String(day));
}

async function proceeds(user: User) {
  // If the app could not read from the server that the terms were accepted, it asks again.
  const terms = user.page.getByRole('checkbox', { checked: false }).filter({ visible: true });
  if (await terms.count()) await terms.click();
  await user.press('Proceed to payment');
}

/** Every visit to the payment page asks for a code. */
async function provesCode(user: User) {
  await user.press('Next');
  await user.sees('Please enter the OTP');
  await user.typeCode(PHONE);
}

async function paysBy(user: User, ...choices: string[]) {
  await provesCode(user);
  for (const choice of choices) await user.press(choice);
  await user.press('Proceed to payment');
  await user.sees('Use Verified Bank Account');
}

/** Goes from the page of a fund to its payment. */
const buysFund =
  (...choices: string[]) =>
  async (user: User, thing: Purchase) => {
    await choosesFund(user, thing);
    await proceeds(user);
    await paysBy(user, ...choices);
  };

const ORDERS: [route: RouteName, params?: object] = ['PORTFOLIO_DASHBOARD_MY_ORDERS'];

/** What all immediate payments have in common: the user pays as soon as the checkout opens. */
const purchase = (
  row: Pick<Flow<Purchase>, 'name' | 'things' | 'prepare' | 'sends'> & Partial<Flow<Purchase>>,
): AnyFlow =>
  flow<Purchase>({
    person: 'kabir',
    has: { afresh: true, bank: 'verified' },
    async press(user) {
      await user.payWhenAsked();
      await user.press('I understand');
    },
    // An unpaid order takes no money and buys nothing.
    serverState: async (server) => (await ordersOf(server)).filter(({ paidAt }) => paidAt).map(inWords),
    effect: bought,
    done: 'Order placed successfully',
    // If the answer to an order was lost, the second press finds it, and the third one can place another.
    retries: 2,
    change: (user) => user.type('Investment amount', '12000'),
    listed: { at: ORDERS, done: ({ parts: [{ amount }] }) => listed(amount) },
    ...row,
    never: { 'held: cancel': 'only the back button leaves the wait', ...row.never },
  });

/** Invests from the page of a pack. */
async function invests(user: User, thing: Purchase) {
  await user.press('Invest one time');
  await user.type('Investment amount', String(totalOf(thing)));
  await user.press('Invest Now');
}

async function choosesPack(user: User, thing: Purchase) {
  await user.open('PACK_ROUTE', { packId: thing.packId });
  await invests(user, thing);
}

/** Practice money buys at once, without a payment. */
const practice = (row: Pick<Flow<Purchase>, 'name' | 'things' | 'press'>): AnyFlow =>
  flow<Purchase>({
    person: 'kabir',
    has: { practice: { afresh: true } },
    prepare: (user, thing) => choosesFund(user, thing, 'virtual'),
    sends: ['PlaceVirtualfFolioOrder'],
    async serverState({ ask }) {
      const { allVirtualOrders } = await ask('{ allVirtualOrders { amount productId orderType } }');
      return allVirtualOrders.map((order: { amount: number; productId: number; orderType: string }) =>
        practised(order.productId, order.amount, order.orderType === 'SIP_ORDER'),
      );
    },
    effect: ({ parts: [{ fundId, amount }], day }) => practised(fundId, amount, Boolean(day)),
    done: 'Order placed successfully',
    change: (user) => user.type('Investment amount', '12000'),
    listed: {
      at: ['VIRTUAL_PORTFOLIO_ORDERS_ROUTE'],
      done: ({ parts: [{ amount }] }) => rupees(amount),
    },
    ...row,
    never: { 'held: cancel': 'only the back button leaves the wait' },
  });

const practised = (fund: number, sum: number, isSip: boolean) =>
  `practised with ₹ ${sum} in fund ${fund}${isSip ? ', monthly' : ''}`;

export const buying: AnyFlow[] = [
  purchase({
    name: 'fund bought by netbanking',
    things: () => [once(1001, 1500), once(433, 6000)],
    prepare: buysFund('Net Banking'),
    sends: [ORDER],
  }),
  purchase({
    name: 'fund bought by a UPI app',
    things: () => [once(1001, 1500), once(433, 6000)],
    prepare: buysFund('UPI Apps', 'PhonePe'),
    sends: [ORDER, CONFIRM],
  }),
  purchase({
    name: 'SIP begun',
    things: () => [monthly(1001, 1500, 10), monthly(433, 6000, 5)],
    prepare: buysFund('Net Banking'),
    sends: [ORDER],
  }),
  purchase({
    name: 'pack bought',
    things: () => [pack('51', [433, 14_200], [1002, 9200], [648, 6600]), pack('74', [1022, 6000], [1024, 4000])],
    async prepare(user, thing) {
      await choosesPack(user, thing);
      await paysBy(user, 'Net Banking');
    },
    sends: [ORDER],
  }),
  purchase({
    name: 'tax-saving pack bought',
    things: () => [pack('96', [395, 6000], [1033, 4000])],
    async prepare(user, thing) {
      await user.open('TAX_SAVINGS_80C_ROUTE');
      await user.press('View plan');
      await invests(user, thing);
      await paysBy(user, 'Net Banking');
    },
    sends: [ORDER],
    never: { 'held: other': 'there is one such plan' },
  }),
  purchase({
    name: 'new fund offer bought',
    things: () => [once(1121, 5000)],
    async prepare(user, { parts: [{ fundId, amount }] }) {
      await user.open('NEW_FUND_ROUTE', { fundId, folioType: 'real' });
      await user.sees('Mirae Asset Green Energy Fund');
      await user.press('Invest Now');
      await user.type('Investment amount', String(amount));
      await proceeds(user);
      await paysBy(user, 'Net Banking');
    },
    sends: [ORDER, CONFIRM],
    never: { 'held: other': 'only one offer is open' },
  }),
  purchase({
    name: 'stored cart bought',
    things: () => [once(1001, 1500), once(433, 6000)],
    async prepare(user, thing) {
      await choosesFund(user, thing);
      await user.open('INVESTMENT_DETAILS_ROUTE', { allowedSipDates: [[5, 10]] });
      await user.type('Investment amount', String(totalOf(thing)));
      await user.press('NEXT');
      await paysBy(user, 'Net Banking');
    },
    sends: [ORDER],
  }),
  purchase({
    name: 'fund paid later',
    has: { afresh: true, bank: 'verified', mandate: 90_000 },
    things: () => [once(1001, 1500), once(433, 6000)],
    async prepare(user, thing) {
      await choosesFund(user, thing);
      await proceeds(user);
      await provesCode(user);
      await user.press('Pay later');
      await user.sees(/We will debit/);
    },
    press: 'Confirm Order',
    sends: ['updateCartAndScheduleOrder'],
    serverState: async (server) => (await ordersOf(server)).filter(({ debitOn }) => debitOn).map(inWords),
    listed: { at: ORDERS, done: ({ parts: [{ amount }] }) => rupees(amount) },
  }),
  practice({
    name: 'fund bought with practice money',
    things: () => [once(1001, 1500), once(433, 6000)],
    press: 'Create Virtual Order',
  }),
  practice({
    name: 'SIP begun with practice money',
    things: () => [monthly(1001, 1500, 10), monthly(433, 6000, 5)],
    press: 'Create Virtual SIP',
  }),
];
