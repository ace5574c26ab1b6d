import type { Problem } from '@/app/forms/useForm';
import type { ADDRESS_PROOFS } from '@/names/options';
import { checkIfOnlyAlphabets, checkPassport } from '@/services/validators';

export type AddressProofKind = (typeof ADDRESS_PROOFS)[number];

const isLongEnough = (number: string) => number.length >= 8;

const IS_VALID: Record<AddressProofKind, (number: string) => boolean> = {
  Aadhar: (number) => /^\d{12}$/.test(number),
  'Voter ID': isLongEnough,
  Passport: (number) => number.length === 8 && checkPassport(number),
  'D. License': isLongEnough,
};

export const isProofNumber = (kind: AddressProofKind, number: string): boolean => IS_VALID[kind](number);

export const numberProblem = (kind: AddressProofKind | undefined, number: string): Problem =>
  kind ? !isProofNumber(kind, number) && `Invalid ${kind} number. Please verify.` : true;

/** The rules of the registration agency for a name. */
export function nameProblem(name: string): Problem {
  const { length } = name;
  if (length < 3) return 'Name should be more than 2 characters long';
  if (!checkIfOnlyAlphabets(name)) return 'Name should not contain special characters/numeric digits';
  return length > 80 && 'Name cannot have more than 80 characters';
}

export const birthPlaceProblem = (place: string): Problem => place.length < 2 && 'Invalid place of birth';

export function addressProblem(address: string): Problem {
  if (address.length < 5) return 'Invalid address';
  return address.length > 100 && 'Address can have maximum of 100 characters';
}
