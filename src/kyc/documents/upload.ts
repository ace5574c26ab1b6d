import { addressProofs, panCard } from '@/api/localState';
import type { KycDocsInput } from '@/api/schema.generated';
import type { UploadFile } from '@/services/uploadFile';
import { expiryProblem, kindOf, proofNumberProblem } from '../second/proofRules';
import { type DocumentPicture, uploadOf } from './documentRecords';

type ProofPictures = { frontSide?: DocumentPicture | null; backSide?: DocumentPicture | null };

/** Each kind of proof has fields of its own. Any other kind is an Aadhaar card. */
const FIELDS: Record<string, { number: string; front: string; back: string; expires?: boolean }> = {
  'Voter ID': { number: 'voterCardNumber', front: 'voterCardFront', back: 'voterCardBack' },
  Passport: { number: 'passportNumber', front: 'passportFront', back: 'passportBack', expires: true },
  'D. License': {
    number: 'drivingLicenseNumber',
    front: 'drivingLicenseFront',
    back: 'drivingLicenseBack',
    expires: true,
  },
};
const AADHAAR = { number: 'aadhaarNumber', front: 'aadhaarCardFront', back: 'aadhaarCardBack' };

/** "2031-07-09" goes out as "09-07-2031". */
export const convertDateFormat = (date: string): string => date.split('-').slice(0, 3).reverse().join('-');

/** The proof in the server's fields. The expiry date is left out for proofs that have none. */
async function proofFields(
  type: string | null | undefined,
  idNumber: string | null | undefined,
  expiry: string | null | undefined,
  { frontSide, backSide }: ProofPictures,
): Promise<KycDocsInput> {
  const { number, front, back, expires = false } = FIELDS[type ?? ''] ?? { ...AADHAAR, expires: false };
  return {
    [number]: idNumber,
    [front]: await uploadOf(frontSide, front),
    [back]: await uploadOf(backSide, back),
    ...(expires && expiry ? { proofDocumentExipryDate: convertDateFormat(expiry) } : null),
  };
}

/** Identifies the documents: a picture that was chosen again has another path. */
export const gatheredDocuments = () => ({ panCard: panCard.read(), proof: addressProofs.read() });

/** Whether the address proof has expired since it was chosen. */
export function hasProofRunOut(): boolean {
  const { type, proofDocumentExipryDate: expiry } = addressProofs.read() ?? {};
  return Boolean(FIELDS[type ?? '']?.expires && expiry && expiryProblem(expiry));
}

/** Everything from the steps before, with the signature. The selfie is sent for two purposes. */
export async function gatherDocuments(signature: UploadFile): Promise<KycDocsInput> {
  const proof = addressProofs.read();
  const pictures = { frontSide: proof?.frontSide, backSide: proof?.backSide };
  return {
    panCard: await uploadOf(panCard.read(), 'panCard'),
    address: proof?.address,
    selfieWithAddressProof: await uploadOf(proof?.selfi, 'selfieWithAddressProof'),
    photograph: await uploadOf(proof?.selfi, 'photograph'),
    signature,
    ...(await proofFields(proof?.type, proof?.idNumber, proof?.proofDocumentExipryDate, pictures)),
  };
}

/** False if something is missing: the user may have gone back and begun to enter another proof. */
export function isComplete(documents: KycDocsInput): boolean {
  const { type, idNumber } = addressProofs.read() ?? {};
  return Object.values(documents).every(Boolean) && !proofNumberProblem(kindOf(type), idNumber ?? '');
}
