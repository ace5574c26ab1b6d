import { describe, expect, it } from 'vitest';
import { PaymentMethods } from '@/names/enums';
import type { Cart } from '../cart';
import { checkoutOptions, inPaise } from './checkoutOptions';
import { getDefaultBankAccount, getDefaultMethod, getNewlyAddedAccount } from './methodRules';
import { troubleOf, troubleOfHandle } from './methods/downtimes';
import { isUpiIdValid, suggestionsFor } from './methods/upiIds';
import { getOrderPlacementVariablesForSingleFund, isPayLaterEnabled } from './orderRules';
import { mayStillBePaid, reasonOf } from './paymentErrors';
import type { PaymentBankAccount } from './types';

it.each([
  ['1500', 150_000],
  // In floating point, 1234.35 × 100 is 123434.99999999999.
  ['1234.35', 123_435],
])('counts %s rupees as %i whole paise', (rupees, paise) => {
  expect(inPaise(rupees)).toBe(paise);
});

describe('the checkout', () => {
  const order = { name: 'Fund', amount: '1000', order_id: 'o1', key: 'k', prefill: { contact: '98', email: null } };
  const shared = {
    currency: 'INR',
    amount: 100_000,
    contact: '98',
    email: '',
    description: 'Fund',
    order_id: 'o1',
    key_id: 'k',
  };

  it('opens the chosen app, collects from the typed id, or leads to the bank', () => {
    const app = { appId: 'com.phonepe.app', appName: 'PhonePe', bankId: 1 };
    const id = { upiId: 'asha@okaxis', saveUpiId: false, verified: true as const, bankId: 1 };
    const bank = { bankCode: 'HDFC' };
    expect(checkoutOptions(order, { method: 'UPI_APP', confirmationParams: app }, bank)).toEqual({
      ...shared,
      method: 'upi',
      upi_app_package_name: 'com.phonepe.app',
      '_[flow]': 'intent',
      bank: 'HDFC',
    });
    expect(checkoutOptions(order, { method: 'UPI_COLLECT', confirmationParams: id }, undefined)).toEqual({
      ...shared,
      method: 'upi',
      vpa: 'asha@okaxis',
    });
    const netbanking = { bankId: 1, bankCode: 'HDFC' };
    expect(checkoutOptions(order, { method: 'NETBANKING', confirmationParams: netbanking }, bank).method).toBe(
      'netbanking',
    );
  });
});

it.each([
  ['{"error":{"reason":"payment_cancelled"}}', 'payment_cancelled'],
  ['{"reason":"payment_cancelled"}', undefined],
  ['Payment was cancelled', undefined],
  [undefined, undefined],
])('reads the reason of a failure from %s', (description, reason) => {
  expect(reasonOf(description)).toBe(reason);
});

it.each([
  ['UPI_APP', 'payment_pending', true],
  ['UPI_APP', 'payment_declined', false],
  ['UPI_COLLECT', 'payment_collect_request_expired', true],
  ['NETBANKING', 'payment_pending', true],
  ['UPI_APP', 'payment_cancelled', true],
  ['NETBANKING', 'payment_cancelled', false],
] as const)('%s with the reason %s may still be paid: %s', (method, reason, isOpen) => {
  expect(mayStillBePaid(method, reason)).toBe(isOpen);
});

it('orders exactly the amount that the user has entered', () => {
  const items = [
    { productId: 1, fundWeight: 50 },
    { productId: 2, fundWeight: 50 },
  ];
  const order = getOrderPlacementVariablesForSingleFund({ amount: 5050, items } as unknown as Cart);
  expect(order.items).toMatchObject([{ amount: 2600 }, { amount: 2450 }]);
});

it('offers to pay later up to the highest mandate, except for a new fund offer', () => {
  expect([100_000, 100_001].map((amount) => isPayLaterEnabled(true, amount, null))).toEqual([true, false]);
  // A new fund offer may close before the day of the payment.
  expect([true, false].map((isNfo) => isPayLaterEnabled(true, 1000, { isNfo }))).toEqual([false, true]);
});

it.each([
  ['NETBANKING', false, PaymentMethods.NETBANKING],
  ['UPI_APP', false, PaymentMethods.UPI_COLLECT],
  ['UPI_APP', true, PaymentMethods.UPI_APP],
  ['PAY_LATER_WITH_MANDATE', true, PaymentMethods.UPI_APP],
] as const)('after %s, with UPI apps: %s, it proposes %s', (last, hasApps, proposed) => {
  expect(getDefaultMethod(last, false, hasApps, 5000, null)).toBe(proposed);
});

it('finds the downtime of a bank by its code, and of a UPI handle in any case', () => {
  const list = [
    { method: 'netbanking', instrument: 'HDFC', severity: 'HIGH' as const },
    { method: 'upi', instrument: 'OkAxis', severity: 'MEDIUM' as const },
  ];
  expect(troubleOf(list, 'HDFC')).toBe('down');
  expect(troubleOf(list, 'SBIN')).toBeUndefined();
  expect(troubleOfHandle(list, 'OKaxis')).toBe('shaky');
});

it('suggests the handles of earlier UPI IDs after an at sign', () => {
  const earlier = ['asha@okaxis', 'asha@ybl', 'ravi@okaxis'];
  expect(suggestionsFor('meera@ok', earlier, true)).toEqual(['okaxis']);
  expect(suggestionsFor('rav', earlier, false)).toEqual(['ravi@okaxis']);
});

it('asks for a payment only with a complete UPI ID', () => {
  expect(['', 'asha', 'asha@', 'asha@okaxis'].map(isUpiIdValid)).toEqual([false, false, false, true]);
});

it('pays from a verified account, or from the one that was just added', () => {
  const account = (accountNo: string, verified: boolean) => ({ accountNo, ifscCode: 'HDFC0000001', verified });
  const accounts = [account('1', false), account('2', true), account('3', true)] as PaymentBankAccount[];
  expect(getDefaultBankAccount(accounts)?.accountNo).toBe('2');
  expect(getNewlyAddedAccount(accounts, account('3', true))?.accountNo).toBe('3');
  const withoutCodes = accounts.map((one) => ({ ...one, ifscCode: null }));
  expect(getNewlyAddedAccount(withoutCodes, account('3', true))?.accountNo).toBe('3');
});
