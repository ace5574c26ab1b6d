import { expect, it } from 'vitest';
import type { LoadedUser } from '@/app/user/accountDetails';
import { accountChecklist, bankPrerequisite } from './accountChecklist';

const PERSON = {
  ...{ dateOfBirth: '1990-12-05', pan: 'AJRPM8175L', fullName: 'Asha Menon', pincode: '560034', gender: 'Female' },
  ...{ city: 'Bengaluru', state: 'KA', maritalStatus: 'MARRIED' },
};
const NOMINEE = { nomineeName: 'Devika', nomineeRelation: 'MOTHER', nomineeDateOfBirth: '1961-08-19' };
const BANK = { accountNo: '5010', bank: 'HDFC_BANK' };

const user = (person: object | null, bank: object = {}, hasUserInvested = false, pendingActions: string[] = []) =>
  ({
    userDetails: { entity: { userPersonalDetails: person, userBankDetails: bank, hasUserInvested } },
    pendingActions,
  }) as unknown as LoadedUser;

const pendingOf = (known: LoadedUser, isMobileVerified = true) =>
  Object.entries(accountChecklist(known, isMobileVerified).isPending)
    .filter(([, isPending]) => isPending)
    .map(([part]) => part);

it('names what an account still lacks', () => {
  expect(pendingOf({})).toEqual([]);
  expect(pendingOf(user(null))).toEqual(['personal', 'bank', 'nominee']);
  expect(pendingOf(user({ ...PERSON, ...NOMINEE }, BANK))).toEqual([]);
  expect(pendingOf(user({ ...PERSON, ...NOMINEE }, BANK, true), false)).toEqual(['nominee']);
  expect(pendingOf(user(PERSON, BANK, true, ['KYC', 'KYC_ADDITIONAL_INFO_PENDING', 'MANDATE_DIRECT']))).toEqual([
    ...['personal', 'bank', 'kyc', 'nominee'],
  ]);
  for (const action of ['PENNY_DROP_NOT_DONE', 'PENNY_DROP_PENDING', 'OPS_APPROVAL_PENDING_FOR_BANK_DETAILS']) {
    expect(pendingOf(user({ ...PERSON, ...NOMINEE }, BANK, true, [action]))).toEqual(['bank']);
  }
});

it('asks for the number and the person before the bank', () => {
  const asked = (known: LoadedUser, isMobileVerified: boolean) =>
    bankPrerequisite(accountChecklist(known, isMobileVerified))?.text;
  expect(asked(user(PERSON), true)).toBeUndefined();
  expect(asked(user({}), true)).toBe('Please update personal info first');
  expect(asked(user(PERSON), false)).toBe('Please update mobile number and personal info first');
});
