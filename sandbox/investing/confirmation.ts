import { refusal } from '../domain';
import type { Person } from '../people';
import { perPerson, type World } from '../world';
import { OneTimeCodes } from './oneTimeCodes';

interface Confirmations {
  codes: OneTimeCodes;
  /** How many of the next requests for a code are refused; tests set it. */
  refusals: number;
}

export const confirmationsOf = perPerson<Confirmations>(() => ({ codes: new OneTimeCodes(), refusals: 0 }));

/** A confirmation covers exactly these funds, in whatever order they are named. */
export function purposeOf(productIds: readonly (number | null)[]): string {
  return [...new Set(productIds)].sort((a, b) => Number(a) - Number(b)).join(',');
}

const hidePhone = (phone: string) => phone.replace(/^\d{6}/, 'XXXXXX');
const hideEmail = (email: string) => email.replace(/^(.)[^@]*/, '$1•••');

/** Where a code goes, as far as the screen may show it. */
export function addressesOf(person: Person, phone: string | null) {
  return { phone: phone && hidePhone(phone), email: hideEmail(person.email) };
}

export function sendConfirmation(person: Person, phone: string | null, productIds: (number | null)[], world: World) {
  const confirmations = confirmationsOf(person, world);
  const addresses = addressesOf(person, phone);
  if (confirmations.refusals > 0) {
    confirmations.refusals -= 1;
    return { success: false, ...addresses, description: 'The code could not be sent. Please try again.' };
  }
  const code = confirmations.codes.send(purposeOf(productIds), world.clock.now());
  const text = `${code} confirms your investment with Vontra. Share it with nobody.`;
  if (phone) world.send({ by: 'sms', to: phone, text, code });
  world.send({ by: 'mail', to: person.email, text, code });
  return { success: true, ...addresses, description: null };
}

const PROBLEMS = {
  wrong: 'Wrong OTP, please enter a valid OTP',
  expired: 'This OTP has expired. Ask for a new one.',
  tries: 'Too many wrong codes. Ask for a new one.',
};

export function checkConfirmation(person: Person, productIds: (number | null)[], otp: string, world: World) {
  const check = confirmationsOf(person, world).codes.exchange(purposeOf(productIds), otp, world.clock.now());
  return 'token' in check
    ? { success: true, otpStatus: 'VERIFIED', investmentToken: check.token, description: null }
    : { success: false, otpStatus: 'NOT_VERIFIED', investmentToken: null, description: PROBLEMS[check.problem] };
}

/** A confirmation is good for one order; without one there is none. */
export function spendConfirmation(
  person: Person,
  productIds: number[],
  token: string | null | undefined,
  world: World,
): void {
  const { codes } = confirmationsOf(person, world);
  if (codes.spend(purposeOf(productIds), token, world.clock.now())) return;
  throw refusal('Please confirm this investment with a new OTP.', 'OTP_REQUIRED');
}
