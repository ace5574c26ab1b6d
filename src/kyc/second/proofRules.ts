import type { Problem } from '@/app/forms/useForm';
import { ADDRESS_PROOFS, type AddressProofKey } from '../addressProofKinds';
import { isProofNumber } from '../documents/documentRules';

/** These run out one day. */
export const expires = (kind: AddressProofKey): boolean => kind === 'passport' || kind === 'driving-license';

/** By what the records keep; the first kind where they keep none. */
export const kindOf = (type: string | null | undefined): AddressProofKey =>
  (Object.keys(ADDRESS_PROOFS) as AddressProofKey[]).find((key) => ADDRESS_PROOFS[key].type === type) ?? 'aadhar';

export function proofNumberProblem(kind: AddressProofKey, number: string): Problem {
  const { type } = ADDRESS_PROOFS[kind];
  return !isProofNumber(type, number) && `Invalid ${type} number.`;
}

/** The day as "YYYY-MM-DD", at this place's midnight. */
export function expiryProblem(date: string): Problem {
  if (!date) return true;
  return new Date(`${date}T00:00`).getTime() <= Date.now() && 'Expiry date must be in the future.';
}

/** By the type that the picker gives. */
export const isFileSupported = (fileType: string | null | undefined): boolean => /png|jpeg|jpg/.test(fileType ?? '');
