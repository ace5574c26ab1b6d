import { expect, it } from 'vitest';
import { phoneToRemember, type StartFacts, startRoute } from './startDecision';

const nothing: StartFacts = {
  token: null,
  isPhoneVerified: null,
  hasSkippedSignIn: null,
  phonePromptSkips: null,
  mappedPhone: null,
  isPhoneLate: false,
  isOtpFlowDisabled: false,
};
const signedIn = { ...nothing, token: 't' };

it.each<[string, StartFacts, string]>([
  ['a fresh install', nothing, 'AUTH_ROUTE'],
  ['sign-in skipped', { ...nothing, hasSkippedSignIn: 'true' }, 'APP_ROUTE'],
  ['sign-in skipped, then the app left', { ...nothing, hasSkippedSignIn: '' }, 'AUTH_ROUTE'],
  ['signed in with a verified phone', { ...signedIn, isPhoneVerified: 'true' }, 'APP_ROUTE'],
  ['a phone known to the server', { ...signedIn, mappedPhone: '9876543210' }, 'APP_ROUTE'],
  ['no response yet whether there is a phone', { ...signedIn, isPhoneLate: true }, 'APP_ROUTE'],
  ['no phone', signedIn, 'MOBILE_VERIFICATION_ROUTE'],
  ['no phone, prompt never skipped', { ...signedIn, phonePromptSkips: '0' }, 'MOBILE_VERIFICATION_ROUTE'],
  ['no phone, prompt skipped', { ...signedIn, phonePromptSkips: '1' }, 'APP_ROUTE'],
  ['no phone, unreadable count', { ...signedIn, phonePromptSkips: 'x' }, 'APP_ROUTE'],
  ['no phone, verification switched off', { ...signedIn, isOtpFlowDisabled: true }, 'APP_ROUTE'],
])('%s', (_, facts, route) => {
  expect(startRoute(facts)).toBe(route);
});

it('stores a phone only if the server has one and the device has none', () => {
  const known = { ...signedIn, mappedPhone: '9876543210' };
  expect(phoneToRemember(known)).toBe('9876543210');
  expect(phoneToRemember({ ...known, isPhoneVerified: 'true' })).toBeUndefined();
  expect(phoneToRemember({ ...known, token: null })).toBeUndefined();
});
