import type { ADDRESS_PROOFS as KINDS } from '@/names/options';

interface AddressProofTexts {
  /** The name in the stored records, by which the upload recognizes the kind. */
  type: (typeof KINDS)[number];
  placeholder: string;
  label: string;
}

/** The address proofs that the second version of the KYC accepts, in the order of their list. */
export const ADDRESS_PROOFS = {
  aadhar: { type: 'Aadhar', placeholder: 'Aadhar No.', label: 'Aadhaar' },
  passport: { type: 'Passport', placeholder: 'Passport No.', label: 'Passport' },
  'voter-card': { type: 'Voter ID', placeholder: 'Voter Id No.', label: 'Voter ID' },
  'driving-license': { type: 'D. License', placeholder: 'License No.', label: 'Driving License' },
} as const satisfies Record<string, AddressProofTexts>;

export type AddressProofKey = keyof typeof ADDRESS_PROOFS;

export const ADDRESS_PROOF_KEYS = Object.keys(ADDRESS_PROOFS) as AddressProofKey[];
