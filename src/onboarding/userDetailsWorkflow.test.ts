import { beforeEach, expect, it, vi } from 'vitest';
import { fakeStack } from '@/app/navigation/fakeStack';
import type { LoadedUser, OnInfoSaved } from '@/app/user/accountDetails';
import { isAllPersonalDetailsComplete, UserDetailsHelpers, userWorkFlowHandler } from './userDetailsWorkflow';

const device = vi.hoisted(() => ({ isPhoneVerified: 'true' as string | null }));
vi.mock('@/services/storage', () => ({ retrieveData: async () => device.isPhoneVerified }));
vi.mock('@/services/errors', () => ({}));

const personal = {
  fullName: 'Asha Menon',
  pan: 'AJRPM8175L',
  dateOfBirth: '1990-12-05',
  gender: 'Female',
  pincode: '560034',
  city: 'Bengaluru',
  maritalStatus: 'MARRIED',
  nomineeName: 'Devika Menon',
  nomineeRelation: 'SISTER',
  nomineeDateOfBirth: '1992-08-19',
};
const bank = { accountNo: '1', nameOfBank: 'SBI', cityOfBank: 'Bengaluru', branchName: 'Koramangala' };

const user = (change: object = {}, bankChange: object = {}, ndmlKycEnabledForUser = false) =>
  ({
    userDetails: {
      ndmlKycEnabledForUser,
      entity: { userPersonalDetails: { ...personal, ...change }, userBankDetails: { ...bank, ...bankChange } },
    },
  }) as unknown as LoadedUser;

beforeEach(() => {
  device.isPhoneVerified = 'true';
});

it.each([
  ['nothing known', undefined, 'PERSONAL_DETAILS_ROUTE'],
  ['no marital status', user({ maritalStatus: '' }), 'PERSONAL_DETAILS_ROUTE'],
  ['no birth date, newer KYC', user({ dateOfBirth: null }, {}, true), 'PERSONAL_DETAILS_ROUTE_V2'],
  ['what only the older KYC asks for', user({ gender: null, pincode: null }, {}, true), 'PROFILE_COMPLETION_ROUTE'],
  ['no bank branch', user({}, { branchName: '' }), 'BANK_DETAILS_ROUTE'],
  ['no nominee', user({ nomineeName: '' }), 'NOMINEE_DETAILS_ROUTE'],
  ['all there', user(), 'PROFILE_COMPLETION_ROUTE'],
])('begins at the first gap: %s', async (_gap, known, screen) => {
  const opened = fakeStack('MAIN_ROUTE');
  await userWorkFlowHandler(opened, known);
  expect(opened.names()).toEqual(['MAIN_ROUTE', screen]);
});

it('puts each step in the place of the one before it', async () => {
  device.isPhoneVerified = null;
  const opened = fakeStack('MAIN_ROUTE');
  await userWorkFlowHandler(opened, user());
  expect(opened.names()).toEqual(['MAIN_ROUTE', 'MOBILE_VERIFICATION_ROUTE']);
  opened.open('VERIFY_OTP_ROUTE', opened.top());

  for (const [step, next] of [
    ['mobileOtp', 'PERSONAL_DETAILS_ROUTE'],
    ['unknown', 'PERSONAL_DETAILS_ROUTE'],
    ['personal', 'BANK_DETAILS_ROUTE'],
    ['bank', 'NOMINEE_DETAILS_ROUTE'],
    ['nominee', 'PROFILE_COMPLETION_ROUTE'],
  ] as const) {
    (opened.top().onInfoSaved as OnInfoSaved)(step);
    expect(opened.names()).toEqual(['MAIN_ROUTE', next]);
  }
});

it('does not ask investors for the account that their investments are paid out to', async () => {
  const next = async (nominee: object) => {
    const opened = fakeStack('MAIN_ROUTE');
    const known = user({ maritalStatus: '', ...nominee });
    Object.assign(known.userDetails?.entity ?? {}, { hasUserInvested: true });
    await userWorkFlowHandler(opened, known);
    (opened.top().onInfoSaved as OnInfoSaved)('personal');
    return opened.names().at(-1);
  };
  expect(await next({ nomineeName: '' })).toBe('NOMINEE_DETAILS_ROUTE');
  expect(await next({})).toBe('PROFILE_COMPLETION_ROUTE');
});

it('the lists of account details ask for the state, the workflow and the profile do not', () => {
  expect(UserDetailsHelpers.hasPersonalDetails(user())).toBe(false);
  expect(UserDetailsHelpers.hasPersonalDetails(user({ state: 'Karnataka' }))).toBe(true);
  expect(UserDetailsHelpers.hasPersonalDetails(user({ gender: '' }, {}, true))).toBe(true);
  const unknownToAgency = { kycStatus: 'NOT_AVAILABLE', nationality: null };
  expect(UserDetailsHelpers.hasPersonalDetails(user(unknownToAgency, {}, true))).toBe(false);
  expect(isAllPersonalDetailsComplete(user({ pan: '' }, { branchName: '' }))).toBe(true);
  expect(isAllPersonalDetailsComplete()).toBe(false);
});
