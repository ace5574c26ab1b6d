import type { Order } from '../../sandbox/investing/book';
import { isRedemption } from '../../sandbox/investing/book';
import { rupees } from '../../src/services/rupeeFormat';
import { type AnyRoad, type Road, road, type Server } from './road';
import type { User } from './user';

interface Purchase {
  fund: number;
  sum: number;
  /** Day of the month of a SIP. */
  day?: number;
}

const PHONE = '9820011008';
const ORDER = 'updateCartAndPlaceOrderForPackV2';
const CONFIRM = 'processPayment';

const bought = (parts: { fundId: number; amount: number }[], day?: number | null) =>
  `bought ${parts.map(({ fundId, amount }) => `₹ ${amount} of fund ${fundId}`).join(' and ')}${day ? `, every ${day}.` : ''}`;

/** An order that nobody has paid takes no money and brings nothing. */
const isBought = ({ paidAt, refused, items }: Order) => paidAt && !refused && !items.some(isRedemption);

async function purchasesOf({ book }: Server): Promise<string[]> {
  return (await book()).orders.filter(isBought).map(({ items, sipDate }) => bought([...items], sipDate));
}

/** From the fund's page to the page of its payment. */
async function chooses(user: User, { fund, sum, day }: Purchase) {
  await user.open('NEW_FUND_ROUTE', { fundId: fund });
  await user.press(day ? /^Monthly SIP/ : /^Lumpsum/);
  await user.type('Investment amount', String(sum));
  if (day) await user.press(String(day));
  // Without a word from the server, the terms are asked for once more.
  const terms = user.page.getByRole('checkbox', { checked: false }).filter({ visible: true });
  if (await terms.count()) await terms.click();
  await user.press('Proceed to payment');
}

/** The code that every visit of the payment page asks for. */
async function provesCode(user: User) {
  await user.press('Next');
  await user.sees('Please enter the OTP');
  await user.typeCode(PHONE);
}

async function paysByBank(user: User) {
  await provesCode(user);
  await user.press('Net Banking');
  await user.press('Proceed to payment');
  await user.sees('Use Verified Bank Account');
}

/** Confirms the order, and pays as soon as the checkout is there. */
async function confirms(user: User) {
  await user.paysWhenAsked();
  await user.press('I understand');
}

/** A paid order in the list; one that waits for its payment has the same sum. */
const listed = (sum: number) => new RegExp(`${rupees(sum).replace(/\s/g, '\\s')}[^₹]*Processing`);

/** What all that is paid at once has in common. */
const purchase = (row: Pick<Road<Purchase>, 'name' | 'things' | 'way' | 'sends'> & Partial<Road<Purchase>>): AnyRoad =>
  road<Purchase>({
    person: 'kabir',
    has: { afresh: true, bank: 'verified' },
    press: confirms,
    holds: purchasesOf,
    effect: ({ fund, sum, day }) => bought([{ fundId: fund, amount: sum }], day),
    done: 'Order placed successfully',
    change: (user) => user.type('Investment amount', '7000'),
    listed: { at: ['PORTFOLIO_DASHBOARD_MY_ORDERS'], done: ({ sum }) => listed(sum) },
    ...row,
    never: { 'held: cancel': 'only the back button leaves the wait', ...row.never },
  });

export const buying: AnyRoad[] = [
  purchase({
    name: 'fund bought by netbanking',
    things: () => [
      { fund: 1001, sum: 1500 },
      { fund: 433, sum: 6000 },
    ],
    async way(user, thing) {
      await chooses(user, thing);
      await paysByBank(user);
    },
    sends: [ORDER],
  }),
];
