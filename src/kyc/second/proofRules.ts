import type { Problem } from '@/app/forms/useForm';
import { ADDRESS_PROOFS, type AddressProofKey } from '../addressProofKinds';
import { isProofNumber } from '../documents/documentRules';

/** Whether this kind has an expiry date. */
export const expires = (kind: AddressProofKey): boolean => kind === 'passport' || kind === 'driving-license';

/** The kind by its name in the stored records; the first kind if they have none. */
export const kindOf = (type: string | null | undefined): AddressProofKey =>
  (Object.keys(ADDRESS_PROOFS) as AddressProofKey[]).find((key) => ADDRESS_PROOFS[key].type === type) ?? 'aadhar';

export function proofNumberProblem(kind: AddressProofKey, number: string): Problem {
  const { type } = ADDRESS_PROOFS[kind];
  return !isProofNumber(type, number) && `Invalid ${type} number.`;
}

/** The date as "YYYY-MM-DD". It counts as midnight in the device's time zone. */
export function expiryProblem(date: string): Problem {
  if (!date) return true;
  return new Date(`${date}T00:00`).getTime() <= Date.now() && 'Expiry date must be in the future.';
}

/** By the type that the picker gives. */
export const isFileSupported = (fileType: string | null | undefined): boolean => /png|jpeg|jpg/.test(fileType ?? '');
