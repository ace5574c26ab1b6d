import { OneTimeCodes } from '../investing/oneTimeCodes';
import type { Person } from '../people';
import { perPerson, type World } from '../world';
import { taxpayerOf } from './taxpayer';

/** What the tax office knows of somebody beside the returns, and how it is to answer next. */
export interface TaxOfficeRecord {
  isPanRegistered: boolean;
  /** Why it sends no code for an e-verification, such as "EF00101". */
  evcError: string | null;
  /** Name of another outcome of an import than success, such as "NothingImported". */
  importOutcome: string | null;
  /** Sections that it has nothing for. */
  lacks: string[];
  /** How often a return was handed in, refused ones included. */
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
 * By text message; by mail where that is asked for, and to whoever has no phone number. Somebody whom the tax office
 * does not know yet is reached as they say themselves.
 */
export function sendCode(
  purpose: Purpose,
  person: Person,
  world: World,
  digits = 6,
  { mobile, email }: { mobile?: string | null; email?: string | null } = {},
): void {
  const { code } = codesOf(person, world).send(purpose, world.clock.now(), digits);
  const text = `${code} is your code from the Income Tax Department. Share it with nobody.`;
  const phone = mobile ?? taxpayerOf(person, world).phone;
  if (phone && purpose !== 'registration by mail') world.send({ by: 'sms', to: phone, text, code });
  else world.send({ by: 'mail', to: email ?? person.email, text, code });
}

/** Null for the right code; else what is wrong, as the tax office says it. */
export function problemWith(purpose: Purpose, code: unknown, person: Person, world: World) {
  const check = codesOf(person, world).exchange(purpose, String(code ?? ''), world.clock.now());
  if ('token' in check) return null;
  return check.problem === 'wrong'
    ? { code: 'EF00028', desc: 'Invalid OTP, please enter the valid OTP.' }
    : { code: 'EF00030', desc: 'The OTP has expired. Please generate a new one.' };
}
