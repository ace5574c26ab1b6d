import type { ApolloClient } from '@apollo/client';
import { beforeEach, expect, it, vi } from 'vitest';
import { endSession } from '@/services/sessionSpan';
import { noteSaved, storeInRecord } from './userRecord';

type Details = Parameters<typeof noteSaved>[1];

const LOST = new TypeError('Network request failed');

/** What is sent again after a lost save and a newer one, if the server has `stored` in the end. */
async function resent(lost: object, saved: object, stored: object): Promise<unknown[]> {
  const mutate = vi.fn(async (_request: { variables: object }) => ({ data: { updateUserDetail: {} } }));
  const client = {
    query: async () => ({ data: { userDetails: { entity: stored } } }),
    mutate,
    writeQuery: () => undefined,
  } as unknown as ApolloClient;
  await storeInRecord(client, lost as Details, () => Promise.reject(LOST)).catch(() => undefined);
  noteSaved(client, saved as Details);
  await vi.advanceTimersByTimeAsync(60_000);
  return mutate.mock.calls.map(([{ variables }]) => variables);
}

beforeEach(() => {
  vi.useFakeTimers();
  endSession();
  return () => vi.useRealTimers();
});

const saved = { userPersonalDetails: { pincode: '560034', city: 'Bengaluru', gender: 'Female' } };
const lost = { userPersonalDetails: { pincode: '411001', city: 'Pune', gender: 'Female' } };

it.each<[string, object, object, object, object[]]>([
  [
    'saves again what a lost save has overwritten, and nothing else',
    lost,
    saved,
    { userPersonalDetails: { pincode: '411001', city: 'Pune', gender: 'MALE' } },
    [{ userPersonalDetails: { pincode: '560034', city: 'Bengaluru' } }],
  ],
  ['leaves the record alone if nothing has overwritten it', lost, saved, saved, []],
  [
    'leaves what another device has saved since',
    lost,
    saved,
    { userPersonalDetails: { pincode: '600001', city: 'Chennai', gender: 'MALE' } },
    [],
  ],
  [
    'saves the name again that the server has taken over for an earlier PAN',
    { userPersonalDetails: { pan: 'ABCPD1234E', fullName: undefined } },
    { userPersonalDetails: { pan: 'BKVPN5521K', fullName: 'Vikram Nair' } },
    { userPersonalDetails: { pan: 'ABCPD1234E', fullName: 'Arun Das' } },
    [{ userPersonalDetails: { pan: 'BKVPN5521K', fullName: 'Vikram Nair' } }],
  ],
  [
    'leaves the bank account alone, which may have been changed in the list',
    { userBankDetails: { accountNo: '2' } },
    { userBankDetails: { accountNo: '1' } },
    { userBankDetails: { accountNo: '2' } },
    [],
  ],
])('%s', async (_case, first, second, stored, sent) => {
  expect(await resent(first, second, stored)).toEqual(sent.map((userDetail) => ({ userDetail })));
});
