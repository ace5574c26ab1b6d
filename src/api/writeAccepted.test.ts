import { gql } from '@apollo/client';
import { expect, it } from 'vitest';
import { createCache } from './cache';
import { acceptedCount, writeAccepted } from './writeAccepted';

const accounts = gql`query { getAllBankAccounts { id primary } }`;
const user = gql`query { userDetails { entity { phone { number } } } }`;
const sips = gql`query ($year: Int) { sipOrders(year: $year) { id orderItems { id status } } }`;

const account = (id: number, primary: boolean) => ({ __typename: 'AnyName', id, primary });
const person = (number: string) => ({ userDetails: { entity: { phone: { number } } } });
const sip = (id: string, status: string) => ({ id, orderItems: [{ id: `${id}-1`, status }] });

function filled() {
  const cache = createCache();
  cache.writeQuery({ query: accounts, data: { getAllBankAccounts: [account(1, true), account(2, false), null] } });
  cache.writeQuery({ query: user, data: person('98') });
  for (const year of [2025, 2026]) {
    cache.writeQuery({ query: sips, variables: { year }, data: { sipOrders: [sip('a', 'ON'), sip('b', 'ON')] } });
  }
  return cache;
}

it('changes a record in every cached response that contains it', () => {
  const cache = filled();
  const before = acceptedCount();
  type Account = ReturnType<typeof account>;
  writeAccepted<Account>(cache, 'getAllBankAccounts', (one) => ({ ...one, primary: one.id === 2 }));
  // Repeats the queries that are running: their responses may not contain the change.
  expect(acceptedCount()).toBe(before + 1);
  expect(cache.readQuery({ query: accounts })).toEqual({
    getAllBankAccounts: [account(1, false), account(2, true), null],
  });
  writeAccepted(cache, 'phone', () => ({ number: '99' }));
  expect(cache.readQuery({ query: user })).toEqual(person('99'));

  type Item = { id: string; status: string };
  writeAccepted<Item>(cache, 'orderItems', (item) => (item.id === 'b-1' ? { ...item, status: 'PAUSED' } : item));
  for (const year of [2025, 2026]) {
    expect(cache.readQuery({ query: sips, variables: { year } })).toEqual({
      sipOrders: [sip('a', 'ON'), sip('b', 'PAUSED')],
    });
  }
});

it('removes a record from its lists', () => {
  const cache = filled();
  writeAccepted<ReturnType<typeof account>>(cache, 'getAllBankAccounts', (one) => (one.id === 1 ? null : one));
  expect(cache.readQuery({ query: accounts })).toEqual({ getAllBankAccounts: [account(2, false), null] });
  writeAccepted<ReturnType<typeof sip>>(cache, 'sipOrders', (one) => (one.id === 'a' ? null : one));
  expect(cache.readQuery({ query: sips, variables: { year: 2025 } })).toEqual({ sipOrders: [sip('b', 'ON')] });
});
