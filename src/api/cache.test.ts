import { gql, InMemoryCache } from '@apollo/client';
import { expect, it, vi } from 'vitest';
import { clientOnly, createCache } from './cache';
import * as localDocuments from './documents/localState';
import { rootFields } from './rootFields';

vi.mock('@/platform/store', () => ({ sealedFile: () => ({}) }));
const { createPersistor } = await import('./persistor');

const whole = gql`query { userDetails { entity { id person { name pan } } } }`;
const part = gql`query { userDetails { entity { person { name } } } }`;

const record = (name: string, pan?: string) => ({
  userDetails: {
    __typename: 'UserDetails',
    entity: { __typename: 'UserEntity', ...(pan ? { id: '1' } : null), person: { __typename: 'Person', name, pan } },
  },
});

it('lists every client-only field', () => {
  expect(Object.keys(clientOnly).sort()).toEqual(Object.values(localDocuments).flatMap(rootFields).sort());
});

it('keeps the full record after a screen has read a part of it', () => {
  const cache = createCache();
  cache.writeQuery({ query: whole, data: record('Asha', 'secret') });
  cache.writeQuery({ query: part, data: record('Asha Rao') });
  expect(cache.readQuery({ query: whole })).toMatchObject({
    userDetails: { entity: { id: '1', person: { name: 'Asha Rao', pan: 'secret' } } },
  });
});

it('keeps the data of each mandate after a screen has read a part of them all', () => {
  const cache = createCache();
  const mandates = (records: object[]) => ({
    mandates: { __typename: 'Mandates', APPROVED: records.map((one) => ({ __typename: 'Mandate', ...one })) },
  });
  const full = gql`query { mandates { APPROVED { externalId cancelledAt } } }`;
  const cancelled = { externalId: 'a', cancelledAt: '2026-12-01' };
  const active = { externalId: 'b', cancelledAt: null };
  cache.writeQuery({ query: full, data: mandates([cancelled, active]) });
  const ids = gql`query { mandates { APPROVED { externalId } } }`;
  cache.writeQuery({ query: ids, data: mandates([{ externalId: 'b' }, { externalId: 'a' }]) });
  expect(cache.readQuery({ query: full })).toEqual(mandates([active, cancelled]));
});

it('is restored after a restart, without the variables of mutations, and erased by a purge', async () => {
  vi.useFakeTimers();
  const disk: { text: string | null } = { text: null };
  const file = {
    read: async () => disk.text,
    write: async (text: string) => {
      disk.text = text;
    },
    erase: async () => {
      disk.text = null;
    },
  };
  const cache = createCache();
  const persistor = createPersistor(cache, file);
  await persistor.restore();
  cache.writeQuery({ query: whole, data: record('Anu', 'x') });
  await vi.runAllTimersAsync();
  cache.writeQuery({ query: whole, data: record('Asha', 'x') });
  cache.write({
    query: gql`mutation ($password: String) { login(password: $password) { id } }`,
    variables: { password: 'hunter2' },
    dataId: 'ROOT_MUTATION',
    result: { login: { __typename: 'SignIn', id: '5' } },
  });
  await vi.runAllTimersAsync();
  expect(disk.text).not.toContain('hunter2');

  const next = createCache();
  await createPersistor(next, file).restore();
  expect(next.readQuery({ query: whole })).toMatchObject({ userDetails: { entity: { person: { name: 'Asha' } } } });

  persistor.pause();
  cache.evict({ id: 'ROOT_QUERY' });
  await persistor.purge();
  persistor.resume();
  await vi.runAllTimersAsync();
  expect(disk.text).toBeNull();
});

it('restores only client-only records from a snapshot that was stored with other rules', async () => {
  const plans = gql`query { plans { id name } }`;
  const recent = gql`query { recentFunds @client { funds { productId } } }`;
  const data = { plans: ['Basic', 'Assisted'].map((name) => ({ __typename: 'Plan', id: '1', name })) };
  const file = { read: async () => stored, write: async () => {}, erase: async () => {} };
  // Apollo's default rules normalize all records by id, so both plans are stored as one.
  const earlier = new InMemoryCache();
  earlier.writeQuery({ query: plans, data });
  const recentFunds = { __typename: 'RecentFunds', funds: [{ __typename: 'RecentFund', productId: 7 }] };
  earlier.writeQuery({ query: recent, data: { recentFunds } });
  const stored = JSON.stringify(earlier.extract());

  const cache = createCache();
  await createPersistor(cache, file).restore();
  expect(cache.readQuery({ query: plans })).toBeNull();
  expect(cache.readQuery({ query: recent })).toEqual({ recentFunds });
});

it('stays erased if a write was running when it was purged', async () => {
  vi.useFakeTimers();
  let disk: string | null = null;
  const file = {
    read: async () => null,
    write: async (text: string) => {
      await new Promise((resolve) => setTimeout(resolve, 500));
      disk = text;
    },
    erase: async () => {
      disk = null;
    },
  };
  const cache = createCache();
  const persistor = createPersistor(cache, file);
  await persistor.restore();
  cache.writeQuery({ query: whole, data: record('Asha', 'x') });
  await vi.advanceTimersByTimeAsync(3100);
  persistor.pause();
  const purged = persistor.purge();
  await vi.runAllTimersAsync();
  await purged;
  expect(disk).toBeNull();
});
