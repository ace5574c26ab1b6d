import { OneTimeCodes } from '../investing/oneTimeCodes';
import type { Person } from '../people';
import { perPerson, type World } from '../world';
import { taxpayerOf } from './taxpayer';

/** The tax office's record of a person, apart from the returns, and how it will respond to the next requests. */
export interface TaxOfficeRecord {
  isPanRegistered: boolean;
  /** The error with which it refuses to send a code for the e-verification, such as "EF00101". */
  evcError: string | null;
  /** The outcome of an import if it should fail, such as "NothingImported". */
  importOutcome: string | null;
  /** Sections without data. */
  lacks: string[];
  /** How many times a return was submitted, including refused ones. */
  submissions: number;
}

export const taxOfficeOf = perPerson<TaxOfficeRecord>(() => ({
  isPanRegistered: true,
  evcError: null,
  importOutcome: null,
  lacks: [],
  submissions: 0,
}));

const codesOf = perPerson(() => new OneTimeCodes());

export type Purpose = 'client' | 'registration' | 'registration by mail' | 'prefill' | 'Aadhaar OTP' | 'EVC';

/**
 * Sends a code by text message, or by mail if the purpose says so or there is no phone number. A person whom the tax
 * office does not know is contacted with the details in the return.
 */
export function sendCode(
  purpose: Purpose,
  person: Person,
  world: World,
  digits = 6,
  { mobile, email }: { mobile?: string | null; email?: string | null } = {},
): void {
  const { code } = codesOf(person, world).send(purpose, world.clock.now(), digits);
  const sender = purpose === 'Aadhaar OTP' ? 'UIDAI' : 'the Income Tax Department';
  const text = `${code} is your code from ${sender}. Share it with nobody.`;
  const phone = mobile ?? taxpayerOf(person, world).phone;
  if (phone && purpose !== 'registration by mail') world.send({ by: 'sms', to: phone, text, code });
  else world.send({ by: 'mail', to: email ?? person.email, text, code });
}

/** Null if the code is correct, otherwise the tax office's error. */
export function problemWith(purpose: Purpose, code: unknown, person: Person, world: World) {
  const check = codesOf(person, world).exchange(purpose, String(code ?? ''), world.clock.now());
  if ('token' in check) return null;
  return check.problem === 'wrong'
    ? { code: 'EF00028', desc: 'Invalid OTP, please enter the valid OTP.' }
    : { code: 'EF00030', desc: 'The OTP has expired. Please generate a new one.' };
}
