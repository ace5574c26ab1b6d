import { expect, it } from 'vitest';
import { isAccountVerified, type LoadedUser } from '@/app/user/accountDetails';
import type { PendingActions } from '@/names/schemaEnums';
import { type Buyer, type Gate, nextGate, PACK_REQUIREMENTS } from './gates';

const PERSON = {
  dateOfBirth: '1990-12-05',
  pan: 'AJRPM8175L',
  fullName: 'Asha Menon',
  pincode: '560001',
  gender: 'Female',
  city: 'Bengaluru',
  state: 'KA',
};
const NOMINEE = Object.fromEntries(
  [
    'Name',
    'Relation',
    'DateOfBirth',
    'PercentageShare',
    'IdType',
    'IdValue',
    'Email',
    'Phone',
    'Address',
    'City',
    'PinCode',
  ].map((field) => [`nominee${field}`, 'given']),
);
const BANK = { accountNo: '1', cityOfBank: 'Pune', nameOfBank: '', bank: 'SBI', branchName: 'Camp', ifscCode: 'SBIN1' };

interface Case {
  person?: object;
  bank?: object;
  pending?: PendingActions[];
  invested?: boolean;
  newerKyc?: boolean;
}

/** A user whose data are complete, except for what the case changes. */
const user = ({ person = {}, bank = BANK, pending = [], invested = false, newerKyc = false }: Case) =>
  ({
    userDetails: {
      ndmlKycEnabledForUser: newerKyc,
      entity: {
        hasUserInvested: invested,
        userPersonalDetails: { ...PERSON, ...NOMINEE, ...person },
        userBankDetails: bank,
      },
    },
    pendingActions: pending,
  }) as unknown as LoadedUser;

it.each<[string, Gate, Case, Partial<Buyer>?]>([
  ['nothing is known of the user', 'personalDetails', { person: { fullName: '', pan: '' } }],
  ['the city is missing', 'personalDetails', { person: { city: '' } }],
  ['the newer KYC provides the city', 'payment', { person: { city: '' }, newerKyc: true }],
  ['the bank branch is missing', 'bankDetails', { bank: { ...BANK, branchName: null } }],
  ['the account check is pending', 'bankCorrection', { pending: ['PENNY_DROP_PENDING'] }],
  ['the bank documents are under review', 'bankReview', { pending: ['OPS_APPROVAL_PENDING_FOR_BANK_DETAILS'] }],
  ['the nominee has no address', 'nominee', { person: { nomineeAddress: '' } }],
  ['the user skips the nominee', 'payment', { person: { nomineeName: '' } }, { isNomineeSettled: true }],
  ['all is complete', 'payment', {}],
  ['an account is verified', 'payment', { bank: {}, person: { pan: '' } }, { hasVerifiedAccount: true }],
  ['an investor never had the account checked', 'bankCheck', { invested: true, pending: ['PENNY_DROP_NOT_DONE'] }],
  ['an investor waits for a check', 'payment', { invested: true, pending: ['PENNY_DROP_PENDING'], bank: {} }],
])('when %s, a purchase goes to: %s', (_when, gate, state, buyer) => {
  expect(nextGate({ user: user(state), ...buyer })).toBe(gate);
});

it('with the newer KYC, a pack needs no more personal details than a fund', () => {
  const newer = user({ person: { city: '', state: '', pincode: '', gender: '' }, newerKyc: true });
  expect(nextGate({ user: newer }, PACK_REQUIREMENTS)).toBe('payment');
});

it('a bank account counts as verified only after its check and its review', () => {
  expect(isAccountVerified(user({}))).toBe(true);
  for (const open of ['PENNY_DROP_NOT_DONE', 'PENNY_DROP_PENDING', 'OPS_APPROVAL_PENDING_FOR_BANK_DETAILS'] as const)
    expect(isAccountVerified(user({ pending: [open] })), open).toBe(false);
});
