import type { Problem } from '@/app/useForm';
import type { ADDRESS_PROOFS } from '@/names/options';
import { checkPassport } from '@/services/validators';

export type AddressProofKind = (typeof ADDRESS_PROOFS)[number];

const LONG_ENOUGH = (number: string) => number.trim().length >= 8;

const IS_VALID: Record<AddressProofKind, (number: string) => boolean> = {
  Aadhar: (number) => /^\d{12}$/.test(number),
  'Voter ID': LONG_ENOUGH,
  Passport: (number) => number.trim().length === 8 && checkPassport(number),
  'D. License': LONG_ENOUGH,
};

/** Blanks count: the number goes out as it was typed. */
export const numberProblem = (kind: AddressProofKind | undefined, number: string): Problem =>
  kind ? !IS_VALID[kind](number) && `Invalid ${kind} number. Please verify.` : true;
