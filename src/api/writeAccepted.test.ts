import { gql } from '@apollo/client';
import { expect, it } from 'vitest';
import { createCache } from './cache';
import { writeAccepted } from './writeAccepted';

const accounts = gql`query { getAllBankAccounts { id primary } }`;
const payer = gql`query { primaryBankAccountOfUserForPayment { id primary } }`;
const sips = gql`query ($year: Int) { sipOrders(year: $year) { id orderItems { id status } } }`;

const account = (id: number, primary: boolean) => ({ __typename: 'BankAccount' as const, id, primary });
const sip = (id: string, status: string) => ({
  __typename: 'SipOrder',
  id,
  orderItems: [{ __typename: 'SipOrderItem', id: `${id}-1`, status }],
});

function filled() {
  const cache = createCache();
  cache.writeQuery({ query: accounts, data: { getAllBankAccounts: [account(1, true), account(2, false), null] } });
  cache.writeQuery({ query: payer, data: { primaryBankAccountOfUserForPayment: account(1, true) } });
  for (const year of [2025, 2026]) {
    cache.writeQuery({ query: sips, variables: { year }, data: { sipOrders: [sip('a', 'ON'), sip('b', 'ON')] } });
  }
  return cache;
}

it('changes a thing in every answer that tells of it', () => {
  const cache = filled();
  type Account = ReturnType<typeof account>;
  writeAccepted<Account>(cache, 'BankAccount', (one) => ({ ...one, primary: one.id === 2 }));
  expect(cache.readQuery({ query: accounts })).toEqual({
    getAllBankAccounts: [account(1, false), account(2, true), null],
  });
  expect(cache.readQuery({ query: payer })).toEqual({ primaryBankAccountOfUserForPayment: account(1, false) });

  type Item = { __typename: 'SipOrderItem'; id: string; status: string };
  writeAccepted<Item>(cache, 'SipOrderItem', (item) => (item.id === 'b-1' ? { ...item, status: 'PAUSED' } : item));
  for (const year of [2025, 2026]) {
    expect(cache.readQuery({ query: sips, variables: { year } })).toEqual({
      sipOrders: [sip('a', 'ON'), sip('b', 'PAUSED')],
    });
  }
});

it('takes a thing out of its lists, whether it is kept by itself or not', () => {
  const cache = filled();
  writeAccepted<ReturnType<typeof account>>(cache, 'BankAccount', (one) => (one.id === 1 ? null : one));
  expect(cache.readQuery({ query: accounts })).toEqual({ getAllBankAccounts: [account(2, false), null] });
  expect(cache.readQuery({ query: payer })).toEqual({ primaryBankAccountOfUserForPayment: null });
  writeAccepted<ReturnType<typeof sip>>(cache, 'SipOrder', (one) => (one.id === 'a' ? null : one));
  expect(cache.readQuery({ query: sips, variables: { year: 2025 } })).toEqual({ sipOrders: [sip('b', 'ON')] });
});
