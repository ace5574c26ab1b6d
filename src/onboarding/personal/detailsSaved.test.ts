import { expect, it, vi } from 'vitest';
import type { Navigation } from '@/app/navigation/types';
import { leaveSavedDetails } from './detailsSaved';

vi.mock('@/platform/attribution', () => ({ attribution: { logCustomEvent: () => undefined } }));

const BANK = { accountNo: '50100123000031' };

it.each([
  ['a new user is asked for a bank account', {}, { userBankDetails: BANK }, 'BANK_DETAILS_ROUTE'],
  ['an investor is not asked again', {}, { hasUserInvested: true, userBankDetails: BANK }, 'PERSONAL_INFO_ROUTE'],
  ['an investor without an account is', {}, { hasUserInvested: true }, 'BANK_DETAILS_ROUTE'],
  ['who corrects a detail returns to all of them', { type: 'edit' }, {}, 'PERSONAL_INFO_ROUTE'],
])('after the details are saved, %s', (_who, params, user, route) => {
  const replace = vi.fn();
  leaveSavedDetails({ below: () => undefined, replace } as unknown as Navigation, params, user);
  expect(replace.mock.calls[0]?.[0]).toBe(route);
});
