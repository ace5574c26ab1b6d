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

/** An investment's code covers exactly these funds, in whatever order they are named. */
export function investmentIn(productIds: readonly (number | null)[]): string {
  const ids = [...new Set(productIds)].sort((a, b) => Number(a) - Number(b));
  return `investment in ${ids.join(', ')}`;
}

export function redemptionOf(productId: number, folio: string, isInstant = false): string {
  return `${isInstant ? 'instant-' : ''}redemption of ${productId} in ${folio}`;
}

const hidePhone = (phone: string) => phone.replace(/^\d{6}/, 'XXXXXX');
const hideEmail = (email: string) => email.replace(/^(.)[^@]*/, '$1•••');

/** Where a code goes, as far as the screen may show it. */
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

/** Exchanges a code for the token that the order must carry. */
export function checkCode(purpose: string, code: string | null | undefined, person: Person, world: World) {
  const check = confirmationsOf(person, world).codes.exchange(purpose, code ?? '', world.clock.now());
  return 'token' in check ? { token: check.token, problem: null } : { token: null, problem: PROBLEMS[check.problem] };
}

/** A token is good for one order; without one there is none. */
export function spendToken(purpose: string, token: string | null | undefined, person: Person, world: World): void {
  if (confirmationsOf(person, world).codes.spend(purpose, token, world.clock.now())) return;
  throw refusal('Please confirm this order with a new OTP.', 'OTP_REQUIRED');
}
