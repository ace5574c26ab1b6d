import type { Arranged } from '../../sandbox/domains/arranging';
import type { SipWish } from '../../sandbox/investing/arranging';
import type { Sip } from '../../sandbox/investing/book';
import { type AnyFlow, cardOf, type Flow, flow } from './flow';

interface Monthly {
  sip: Arranged['sips'][number];
  /** The monthly amount once the flow is done. */
  amount: number;
  /** The day of the month. */
  day: number;
}

const ASHA = '9820011007';

/** The parameters that open an arranged SIP. */
const placeOf = ({ sip: { externalId: sipExternalId, productId, folioNumber } }: Monthly) => ({
  sipExternalId,
  productId,
  folioNumber,
});

const state = ({ status, id, amount, sipDate }: Pick<Sip, 'status' | 'id' | 'amount' | 'sipDate'>) =>
  `SIP ${id} of ₹ ${amount} on day ${sipDate} is ${status}`;
const becomes =
  (status: Sip['status']) =>
  ({ sip, amount, day }: Monthly) =>
    state({ status, id: sip.externalId, amount, sipDate: day });

/** Two SIPs of one person, and how to read their state. */
const twoSips = (more: Partial<SipWish> = {}): Pick<Flow<Monthly>, 'person' | 'has' | 'things' | 'serverState'> => ({
  person: 'asha',
  has: {
    afresh: true,
    sips: [
      { fund: 648, amount: 5000, sipDate: 5, ...more },
      { fund: 1001, amount: 3000, sipDate: 10, ...more },
    ],
  },
  things: ({ sips: [first, second] }) => [
    { sip: first!, amount: 5000, day: 5 },
    { sip: second!, amount: 3000, day: 10 },
  ],
  serverState: async ({ book }) => (await book()).sips.map(state),
});

/** Finds an active SIP in the list, where paused ones may be collapsed. */
const isRunning = ({ amount }: Monthly) => cardOf(amount, 'Next Due');

const NOTHING_TYPED = { 'held: change': 'nothing is typed' };

/** Pausing is the same on either page of a SIP. */
const pausing: Pick<Flow<Monthly>, 'sends' | 'effect' | 'listed' | 'never'> = {
  sends: ['pauseOrResumeSip'],
  effect: becomes('PAUSED'),
  listed: { at: ['PORTFOLIO_DASHBOARD_MY_SIPS'], undone: isRunning },
  never: { 'held: cancel': 'the question closes with its answer', ...NOTHING_TYPED },
};

export const sips: AnyFlow[] = [
  flow<Monthly>({
    name: 'SIP paused',
    ...twoSips(),
    ...pausing,
    async prepare(user, monthly) {
      await user.open('PORTFOLIO_DASHBOARD_MY_SIP_DETAILS', placeOf(monthly));
      await user.press('Pause SIP');
      await user.sees('Points to Note');
    },
    press: 'Pause SIP',
    done: 'SIP Pause successful',
    offers: 'Pause SIP',
  }),
  flow<Monthly>({
    name: 'SIP paused from a mail',
    ...twoSips(),
    ...pausing,
    async prepare(user, { sip: { externalId, productId } }) {
      await user.open('DASHBOARD_SIP_DETAILS_ROUTE', { externalId, productId });
      await user.press('Menu');
      await user.press('Pause your SIP in this fund');
      await user.sees('Are you sure you want to Pause your SIP?');
    },
    press: 'PAUSE SIP',
    done: 'SIP has been Paused',
  }),
  flow<Monthly>({
    name: 'SIP resumed',
    ...twoSips({ status: 'PAUSED', stoppedDaysAgo: 20 }),
    async prepare(user, monthly) {
      await user.open('PORTFOLIO_DASHBOARD_MY_SIP_DETAILS', placeOf(monthly));
      await user.sees('Resume SIP');
    },
    press: 'Resume SIP',
    sends: ['pauseOrResumeSip'],
    effect: becomes('ACTIVE'),
    done: 'SIP Resumed successfully',
    offers: 'Resume SIP',
    listed: { at: ['PORTFOLIO_DASHBOARD_MY_SIPS'], done: isRunning },
    never: { 'held: cancel': 'there is no question', ...NOTHING_TYPED },
  }),
  flow<Monthly>({
    name: 'SIP edited',
    ...twoSips(),
    things: ({ sips: [first, second] }) => [
      { sip: first!, amount: 6000, day: 7 },
      { sip: second!, amount: 4500, day: 12 },
    ],
    async prepare(user, monthly) {
      await user.open('EDIT_SIP_ROUTE', placeOf(monthly));
      await user.type('New SIP amount', String(monthly.amount));
      // The wheel of days first turns to the current one.
      await user.waitForLoading();
      await user.press(String(monthly.day));
      await user.press('Proceed');
      await user.sees(`${monthly.day}th of every month`);
    },
    press: 'Confirm',
    sends: ['EditSipDetails'],
    effect: becomes('ACTIVE'),
    done: 'SIP edited successfully',
    change: (user) => user.type('New SIP amount', '60000'),
    listed: { at: ['PORTFOLIO_DASHBOARD_MY_SIPS'], done: isRunning },
    never: { 'held: cancel': 'the question closes with its answer' },
  }),
  flow<Monthly>({
    name: 'SIP moved to the direct plan',
    person: 'asha',
    has: {
      afresh: true,
      mandate: 25_000,
      sips: [
        { fund: 1101, amount: 7500, dueInDays: 10 },
        { fund: 1102, amount: 6000, dueInDays: 12 },
      ],
    },
    things: ({ sips: [first, second] }) => [
      { sip: first!, amount: 7500, day: 0 },
      { sip: second!, amount: 6000, day: 0 },
    ],
    async prepare(user, monthly) {
      await user.open('SWITCH_SIP_ROUTE', placeOf(monthly));
      await user.press('Confirm SIP Switch');
      await user.press('Next');
      await user.sees('Please enter the OTP');
    },
    press: (user) => user.typeCode(ASHA),
    sends: ['verifyInvestmentOtp', 'updateCartAndSwitchSip'],
    async serverState({ book }) {
      const { sips: all } = await book();
      return all.filter(({ switchStatus }) => switchStatus !== 'NOT_INITIATED').map(({ id }) => `SIP ${id} moves`);
    },
    effect: ({ sip }) => `SIP ${sip.externalId} moves`,
    // A user who returns to the switch sees its state.
    done: /Request Submitted|Direct SIP in process/,
    cancel: (user) => user.press('Close'),
    listed: { at: ['REGULAR_SIPS'], done: ({ amount }) => cardOf(amount, 'Switch in Progress') },
    never: {
      ...NOTHING_TYPED,
      'dead: unsent': 'a user who leaves before the code is checked has cancelled the switch',
    },
  }),
];
