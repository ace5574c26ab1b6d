import { expect, it } from 'vitest';
import type { LoadedUser } from '@/app/user/accountDetails';
import type { PendingActions } from '@/names/schemaEnums';
import { nextProfileStep, profileState } from './nextProfileStep';

const person = {
  ...{ fullName: 'Asha', pan: 'ABCPM1234K', dateOfBirth: '1990-01-01', pincode: '560001', gender: 'Female' },
  ...{
    city: 'Bengaluru',
    state: 'KA',
    maritalStatus: 'MARRIED',
    nomineeName: 'Ravi',
    nomineeRelation: 'Spouse',
    nomineeDateOfBirth: '1988-01-01',
  },
};
const bank = { accountNo: '12', nameOfBank: 'Axis' };

const user = (pendingActions: PendingActions[], details: object = person, userBankDetails: object | null = bank) =>
  ({ pendingActions, userDetails: { entity: { userPersonalDetails: details, userBankDetails } } }) as LoadedUser;

it.each([
  ['nothing is open', user([]), true, false, undefined],
  ['a missing mandate alone shows no banner', user(['MANDATE_DIRECT']), true, false, 'bank'],
  ['the mandate comes before the KYC', user(['MANDATE_DIRECT', 'KYC']), true, true, 'bank'],
  ['so does the check of the account', user(['PENNY_DROP_NOT_DONE', 'KYC']), true, true, 'bank'],
  ['and its review', user(['OPS_APPROVAL_PENDING_FOR_BANK_DETAILS', 'KYC']), true, true, 'bank'],
  ['missing details alone show no banner', user([], { ...person, city: '' }), true, false, 'personal'],
  ['the marital status is one of them', user([], { ...person, maritalStatus: null }), true, false, 'personal'],
  ['the phone number comes first', user(['KYC'], {}, null), false, true, 'mobile'],
  ['a nominee lacks a birth date', user([], { ...person, nomineeDateOfBirth: null }), true, true, 'nominee'],
] as const)('%s', (_, loadedUser, isVerified, isPending, step) => {
  const state = profileState(loadedUser, isVerified);
  expect([state.isPending, nextProfileStep(state)]).toEqual([isPending, step]);
});
