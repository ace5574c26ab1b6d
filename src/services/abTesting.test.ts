import { beforeEach, expect, it, vi } from 'vitest';
import { AB_TESTING_RESPONSE, USER_ID } from '@/names/storageKeys';
import { memoryStore } from '@/platform/store/memoryStore';
import { AbTestingUtils } from './abTesting';
import { endSession } from './sessionSpan';
import { removeAll, retrieveData, storeData } from './storage';
import { getUserId, resetUserIdOnLogOut, setUserId } from './userId';

vi.mock('@/platform/store', () => ({
  store: memoryStore({ load: async () => ({}), save: async () => {}, erase: async () => {} }),
}));

const { getAbValueForKey, shouldFetchAbValues, updateAbResponse } = AbTestingUtils;

beforeEach(async () => {
  await removeAll();
  endSession();
});

it('takes the default only while no flags were ever received', async () => {
  expect(await getAbValueForKey('IMPORT', true)).toBe(true);
  await storeData(AB_TESTING_RESPONSE, 'not JSON');
  expect(await getAbValueForKey('IMPORT', true)).toBe(true);
  await storeData(AB_TESTING_RESPONSE, '{"PAY_LATER":false}');
  expect(await getAbValueForKey('IMPORT', true)).toBeUndefined();
  expect(await getAbValueForKey('PAY_LATER', true)).toBe(false);
});

it('keeps the newest answer for the next start, and nothing after an answer without flags', async () => {
  updateAbResponse({ ONE: true });
  updateAbResponse({ TWO: true });
  expect(await getAbValueForKey('ONE')).toBe(true);
  expect(await retrieveData(AB_TESTING_RESPONSE)).toBe('{"TWO":true}');
  updateAbResponse(null);
  expect(await getAbValueForKey('TWO')).toBe(false);
});

it('fetches at most every ten minutes, counted from the last answer', () => {
  vi.useFakeTimers({ now: 0 });
  expect([shouldFetchAbValues(), shouldFetchAbValues()]).toEqual([true, false]);
  vi.setSystemTime(400_000);
  updateAbResponse({});
  vi.setSystemTime(1_000_000);
  expect(shouldFetchAbValues()).toBe(false);
  vi.setSystemTime(1_000_001);
  expect(shouldFetchAbValues()).toBe(true);
  vi.useRealTimers();
});

it('gives the next user neither the flags nor the id of the last one', async () => {
  updateAbResponse({ NEW_PAGE: true });
  setUserId('asha');
  expect(await getUserId()).toBe('asha');
  await removeAll();
  endSession();
  expect(await getAbValueForKey('NEW_PAGE')).toBe(false);
  expect(await getUserId()).toBeNull();
  expect(shouldFetchAbValues()).toBe(true);
});

it('reads the user id from the store once', async () => {
  await storeData(USER_ID, 'asha');
  expect(await getUserId()).toBe('asha');
  await storeData(USER_ID, 'ravi');
  expect(await getUserId()).toBe('asha');
  resetUserIdOnLogOut();
  expect(await getUserId()).toBeNull();
});
