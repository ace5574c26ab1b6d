import { beforeEach, expect, it, vi } from 'vitest';
import { fakeStack } from '@/app/navigation/fakeStack';
import { onScreenResult } from '@/app/navigation/screenResult';
import type { LoadedUser, OnInfoSaved } from '@/app/user/accountDetails';
import { createEventBus } from '@/services/eventBus';
import type { Cart } from '../cart';
import { createGates, type FlowContext } from './purchaseFlow';

const device = vi.hoisted(() => ({ isPhoneVerified: 'true', stores: true }));
vi.mock('@/services/storage', () => ({ retrieveData: async () => device.isPhoneVerified }));
vi.mock('@/services/errors', () => ({ logError: () => undefined }));
vi.mock('@/platform/attribution', () => ({ attribution: { logCustomEvent: () => undefined } }));

const NEW_INVESTOR: LoadedUser = {};
const PROVED: Partial<FlowContext['options']> = { hasVerifiedAccount: true };

/** An invest screen whose purchase can change while a step is running. */
function investScreen(changes: Partial<FlowContext['options']> = {}) {
  const stack = fakeStack('FUND_INVESTMENT_DETAILS_SCREEN');
  const cart = { productId: 7, name: 'A fund', productType: 'single-fund', type: 'SIP_MF', amount: 1000, sipDate: 5 };
  const options = { user: NEW_INVESTOR, isPayable: () => true, getCart: () => ({ ...cart }) as Cart, ...changes };
  const messages: string[] = [];
  const stored: number[] = [];
  const updateCart = async ({ amount }: Cart) => {
    if (!device.stores) throw new Error('full');
    stored.push(amount);
  };
  const gates = createGates(
    stack as unknown as Parameters<typeof createGates>[0],
    () => ({ options, updateCart, banner: ({ text }) => messages.push(text) }),
    () => messages.push('phone'),
  );
  return {
    stack,
    cart,
    options,
    gates,
    messages,
    stored,
    save: (step: string) => (stack.top().onInfoSaved as OnInfoSaved)(step),
  };
}

const AT_INVEST = ['FUND_INVESTMENT_DETAILS_SCREEN'];
const AT_PAYMENT = [...AT_INVEST, 'PAYMENTS_ROUTE'];

beforeEach(() => {
  Object.assign(device, { isPhoneVerified: 'true', stores: true });
});

it('opens the payment after the last step, with the latest amount', async () => {
  const { stack, cart, gates, save } = investScreen();
  await gates.run();
  expect(stack.names()).toEqual([...AT_INVEST, 'PERSONAL_DETAILS_ROUTE']);
  expect(stack.top()).toMatchObject({ cart: { productId: 7, amount: 1000 } });
  save('personal');
  expect(stack.names()).toEqual([...AT_INVEST, 'BANK_DETAILS_ROUTE']);
  save('bank');
  expect(stack.names()).toEqual([...AT_INVEST, 'NOMINEE_DETAILS_ROUTE']);
  cart.amount = 2500;
  save('nominee');
  await vi.waitFor(() => expect(stack.names()).toEqual(AT_PAYMENT));
  expect(stack.top()).toMatchObject({ cart: { amount: 2500 }, investmentAmount: 2500, sipDate: '5' });
});

it('skips the bank account if another purchase has already asked for it', async () => {
  const { stack, gates, options, save } = investScreen();
  await gates.run();
  Object.assign(options, PROVED);
  save('personal');
  await vi.waitFor(() => expect(stack.names()).toEqual(AT_PAYMENT));
});

it('opens nothing if the user has gone back meanwhile', async () => {
  const { stack, gates, stored } = investScreen(PROVED);
  const running = gates.run();
  stack.popTop();
  await running;
  expect(stack.names()).toEqual([]);
  // The cart may already hold what the user buys next.
  expect(stored).toEqual([]);
});

it('neither stores nor pays a purchase that its form refuses', async () => {
  const { stack, gates, stored } = investScreen({ ...PROVED, isPayable: () => false });
  await gates.run();
  expect([stack.names(), stored]).toEqual([AT_INVEST, []]);
});

it('opens one payment for two presses', async () => {
  const { stack, gates } = investScreen(PROVED);
  await Promise.all([gates.run(), gates.run()]);
  expect(stack.names()).toEqual(AT_PAYMENT);
});

it.each([
  ['the phone number is not verified', () => Object.assign(device, { isPhoneVerified: '' }), ['phone']],
  [
    'the cart cannot be stored',
    () => Object.assign(device, { stores: false }),
    ['Something went wrong. Please try again later.'],
  ],
])('stays and says why when %s', async (_why, arrange, message) => {
  arrange();
  const { stack, gates, messages } = investScreen(PROVED);
  await gates.run();
  expect(stack.names()).toEqual(AT_INVEST);
  expect(messages).toEqual(message);
});

type Invest = ReturnType<typeof investScreen>;

it('resumes only after its own account check, and only if that is the top screen', async () => {
  const checks = createEventBus<void>();
  const [elsewhere, below, own] = [0, 1, 2].map(() => investScreen({ isNomineeSettled: true })) as [
    Invest,
    Invest,
    Invest,
  ];
  for (const { stack, gates } of [elsewhere, below, own]) {
    onScreenResult(stack, checks, 'BANK_DETAILS_VERIFICATION_ROUTE', gates.onAccountActive);
  }
  elsewhere.stack.open('NEW_FUND_ROUTE');
  elsewhere.stack.open('BANK_DETAILS_VERIFICATION_ROUTE');
  // Its own check is covered by another purchase with a check of its own.
  for (const name of [
    'BANK_DETAILS_VERIFICATION_ROUTE',
    'NEW_FUND_ROUTE',
    'BANK_DETAILS_VERIFICATION_ROUTE',
  ] as const) {
    below.stack.open(name);
  }
  own.stack.open('BANK_DETAILS_VERIFICATION_ROUTE');
  checks.notifyChanged();
  await vi.waitFor(() => expect(own.stack.names()).toEqual(AT_PAYMENT));
  expect(elsewhere.stack.names()).toHaveLength(3);
  expect(below.stack.names()).toHaveLength(4);
});

it('never pays with practice money', async () => {
  const { stack, cart, gates } = investScreen({ ...PROVED, isNomineeSettled: true });
  Object.assign(cart, { folioType: 'virtual' });
  await gates.run();
  expect(stack.names()).toEqual(AT_INVEST);
  stack.open('BANK_DETAILS_VERIFICATION_ROUTE');
  gates.onAccountActive();
  expect(stack.names()).toEqual([...AT_INVEST, 'BANK_DETAILS_VERIFICATION_ROUTE']);
});
