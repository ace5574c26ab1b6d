import { refusal } from '../domain';
import type { Person } from '../people';
import { perPerson, type World } from '../world';
import { OneTimeCodes } from './oneTimeCodes';

interface Confirmations {
  codes: OneTimeCodes;
  /** Number of the next requests for a code to refuse, set by tests. */
  refusals: number;
}

export const confirmationsOf = perPerson<Confirmations>(() => ({ codes: new OneTimeCodes(), refusals: 0 }));

/** The purpose of a code for investing in exactly these funds, in any order. */
export function investmentIn(productIds: readonly (number | null)[]): string {
  const ids = [...new Set(productIds)].sort((a, b) => Number(a) - Number(b));
  return `investment in ${ids.join(', ')}`;
}

export function redemptionOf(productId: number, folio: string, isInstant = false): string {
  return `${isInstant ? 'instant-' : ''}redemption of ${productId} in ${folio}`;
}

const hidePhone = (phone: string) => phone.replace(/^\d{6}/, 'XXXXXX');
const hideEmail = (email: string) => email.replace(/^(.)[^@]*/, '$1•••');

/** The masked phone number and e-mail address to which a code is sent. */
export function addressesOf(person: Person, phone: string | null) {
  return { phone: phone && hidePhone(phone), email: hideEmail(person.email) };
}

export function sendCode(purpose: string, person: Person, phone: string | null, world: World, digits?: number) {
  const confirmations = confirmationsOf(person, world);
  const addresses = addressesOf(person, phone);
  if (confirmations.refusals > 0) {
    confirmations.refusals -= 1;
    return { success: false, ...addresses, description: 'The code could not be sent. Please try again.' };
  }
  const { code } = confirmations.codes.send(purpose, world.clock.now(), digits);
  const text = `${code} confirms your ${purpose.replace(/ .*/, '')} with Vontra. Share it with nobody.`;
  if (phone) world.send({ by: 'sms', to: phone, text, code });
  world.send({ by: 'mail', to: person.email, text, code });
  return { success: true, ...addresses, description: null };
}

const PROBLEMS = {
  wrong: 'Wrong OTP, please enter a valid OTP',
  expired: 'This OTP has expired. Ask for a new one.',
  tries: 'Too many wrong codes. Ask for a new one.',
};

interface SentCode {
  requestType?: string | null;
  otp?: string | null;
}

/** Exchanges a code for the token that the order needs. A request for a new code can't do so. */
export function checkCode(purpose: string, sent: SentCode | null | undefined, person: Person, world: World) {
  const code = sent?.requestType === 'VERIFY_OTP' ? sent.otp : undefined;
  const check = confirmationsOf(person, world).codes.exchange(purpose, code ?? '', world.clock.now());
  return 'token' in check ? { token: check.token, problem: null } : { token: null, problem: PROBLEMS[check.problem] };
}

/** Uses up a token, which is valid for one order. Throws if it is not valid. */
export function spendToken(purpose: string, token: string | null | undefined, person: Person, world: World): void {
  if (confirmationsOf(person, world).codes.spend(purpose, token, world.clock.now())) return;
  throw refusal('Please confirm this order with a new OTP.', 'OTP_REQUIRED');
}
