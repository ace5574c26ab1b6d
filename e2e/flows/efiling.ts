import type { TaxReturn } from '../../sandbox/filing/records';
import type { FilingStage } from '../../sandbox/people';
import type { Journey } from '../journey';
import { type AnyFlow, flow, type Server } from './flow';
import type { PersonKey, User } from './user';

const ADDRESS = '/tallix/paytax/y2023/0';
const PHONES = { meera: '9820011003', asha: '9820011007' };

/** A person whose tax return is at this stage. */
const atStage = <Person extends PersonKey>(person: Person, stage: FilingStage, more: Partial<TaxReturn> = {}) => ({
  person,
  async has(journey: Journey) {
    await journey.sandbox.ask('taxReturn', { person, stage, ...more });
    return journey.arrange(person, {});
  },
});

const canvas = (initialRoute: string): ['FILING_ROUTE', object] => ['FILING_ROUTE', { initialRoute }];

/** Types the code that was just requested. */
async function typeCode(user: User) {
  await user.sees(/^(You['’]ll receive an OTP|You['’]ll receive an OTP from UIDAI)/);
  await user.typeCode(PHONES[user.person as keyof typeof PHONES]);
}

const returnIs =
  (what: string, isIt: (taxReturn: TaxReturn) => unknown) =>
  async ({ taxReturn }: Server) =>
    isIt(await taxReturn()) ? [what] : [];

const ONE_RETURN = 'there is one return, and it is done once';
const SITE = 'the payment page is a web site, which says by itself what came of its own request';
const NO_QUESTION = 'nothing on view can cancel it';
const NOTHING_TYPED = 'nothing is typed';

export const efiling: AnyFlow[] = [
  flow({
    name: 'PAN linked',
    ...atStage('meera', 'begun'),
    things: () => ['PAN linked'],
    async prepare(user) {
      await user.open(...canvas('RegistrationForm'));
      await user.press('Request OTP');
      await typeCode(user);
    },
    press: 'Submit OTP',
    sends: [`${ADDRESS}/Registration`],
    serverState: returnIs('PAN linked', ({ isClientOfIntermediary }) => isClientOfIntermediary),
    effect: (what) => what,
    done: /Your PAN is (added|already registered) as a client/,
    listed: { at: canvas('PersonalInfoDashboard'), undone: 'Not Registered' },
    never: { 'held: cancel': NO_QUESTION, 'held: change': 'the code is the decision', 'held: other': ONE_RETURN },
  }),
  flow({
    name: 'data imported',
    ...atStage('meera', 'begun', { isClientOfIntermediary: true }),
    things: () => ['data imported'],
    async prepare(user) {
      await user.open(...canvas('prefillDataVerify'));
      await typeCode(user);
    },
    press: 'Submit OTP',
    sends: [`${ADDRESS}/PrefillFromItPortal`],
    serverState: returnIs('data imported', ({ prefilledFields }) => prefilledFields),
    effect: (what) => what,
    done: /imported successfully|imported and prefilled|Prefill Summary/,
    listed: { at: canvas('IncomeSourceDashboard'), done: 'Infinia Systems Private Limited' },
    never: { 'held: cancel': NO_QUESTION, 'held: change': 'the code is the decision', 'held: other': ONE_RETURN },
  }),
  flow({
    name: 'regime switched',
    ...atStage('asha', 'refund'),
    things: () => ['OLD_REGIME'],
    async prepare(user) {
      await user.open(...canvas('taxRegimeCompare'));
      await user.page.getByRole('switch').last().click({ timeout: 5000 });
      await user.sees('Switch to the Old Regime?');
    },
    press: 'Switch',
    sends: ['updateRegime'],
    serverState: async ({ taxReturn }) => [`regime ${(await taxReturn()).chosenRegime}`],
    effect: (regime) => `regime ${regime}`,
    done: 'You have successfully switched your Regime',
    listed: { at: canvas('taxRegimeCompare') },
    never: {
      'held: cancel': 'a switch that is under way can be left, not called off',
      'held: change': NOTHING_TYPED,
      'held: other': 'there are two regimes, and one of them holds',
    },
  }),
  flow({
    name: 'return filed',
    ...atStage('asha', 'refund'),
    things: () => ['return filed'],
    async prepare(user) {
      await user.open(...canvas('TaxSummary'));
      await user.press('Proceed to file');
      await user.sees('Self Declaration');
    },
    press: 'Proceed to e-filing',
    sends: ['logDeclaration', `${ADDRESS}/GetEfilingJson`],
    serverState: async ({ submissions }) => Array.from({ length: await submissions() }, () => 'return filed'),
    effect: (what) => what,
    done: /Income Tax Department Acknowledgement No|All Done!/,
    cannotAsk: 'the tax office may be at work on it for minutes, and says nothing until then',
    cancel: (user) => user.press('Cancel'),
    listed: {
      at: canvas('UnifiedDashboardFiling'),
      done: 'ITR filed for AY 2023-24',
      undone: 'Resume ITR filing for AY 2023-24',
    },
    never: { 'held: change': NOTHING_TYPED, 'held: other': ONE_RETURN },
  }),
  flow({
    name: 'return e-verified',
    ...atStage('meera', 'filed'),
    things: () => ['return e-verified'],
    async prepare(user) {
      await user.open(...canvas('EVerificationForm'));
      await user.press('Proceed to e-verify');
      await typeCode(user);
    },
    press: 'Submit OTP',
    sends: [`${ADDRESS}/ValidateEvc`],
    serverState: returnIs('return e-verified', ({ filings }) => filings.at(-1)?.verifiedAt),
    effect: (what) => what,
    done: /eVerified your IT Return|e-verification done/,
    listed: {
      at: canvas('LifeCycleReturnsList'),
      done: 'e-Verification Successful',
      undone: 'e-Verify Now',
    },
    never: { 'held: cancel': NO_QUESTION, 'held: change': 'the code is the decision', 'held: other': ONE_RETURN },
  }),
  flow<number>({
    name: 'filing plan paid',
    ...atStage('asha', 'paywall'),
    things: () => [1002],
    async prepare(user, price) {
      await user.open('TAX_FILING_CHECKOUT');
      await user.press(`Pay ₹ ${price.toFixed(2)} and e-File`);
      await user.press('Got it!');
    },
    press: (user) => user.page.frameLocator('iframe[title="Web page"]').getByRole('button', { name: /^Pay/ }).click(),
    sends: ['/paytax/pay'],
    async serverState({ taxReturn }) {
      const { plan } = await taxReturn();
      return plan?.isPaid ? [`paid ₹ ${plan.amount}`] : [];
    },
    effect: (price) => `paid ₹ ${price}`,
    done: /Nothing is left to pay|Your plan is paid/,
    listed: { at: canvas('TaxSummary'), undone: 'Proceed to E-file' },
    never: {
      'held: cancel': NO_QUESTION,
      'held: change': NOTHING_TYPED,
      'held: other': ONE_RETURN,
      'held: again': 'a plan that is paid has no checkout any more: the press files the return, a flow of its own',
      'lost: request': SITE,
      late: SITE,
      refused: SITE,
      'offline: press': SITE,
      'dead: stay': SITE,
      'dead: unsent': SITE,
    },
  }),
];
