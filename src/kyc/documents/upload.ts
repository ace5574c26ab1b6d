import { addressProofs, panCard } from '@/api/localState';
import type { KycDocsInput } from '@/api/schema.generated';
import type { UploadFile } from '@/services/uploadFile';
import { expiryProblem, kindOf, proofNumberProblem } from '../second/proofRules';
import { type DocumentPicture, uploadOf } from './documentRecords';

type ProofPictures = { frontSide?: DocumentPicture | null; backSide?: DocumentPicture | null };

/** Each kind of proof has fields of its own; whatever is none of these is an Aadhaar card. */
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

/** The proof as the server names it. A date that nobody was asked for is left out. */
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

/** What tells these documents from others: a picture that was taken anew has another address. */
export const gatheredDocuments = () => ({ panCard: panCard.read(), proof: addressProofs.read() });

/** A proof that was valid when it was chosen may have run out while the last steps lay open. */
export function hasProofRunOut(): boolean {
  const { type, proofDocumentExipryDate: expiry } = addressProofs.read() ?? {};
  return Boolean(FIELDS[type ?? '']?.expires && expiry && expiryProblem(expiry));
}

/** Everything that the steps before have gathered, with the signature. The selfie counts twice. */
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

/** Whoever was led from the signature to an earlier step may have left it half done, with another kind of proof. */
export function isComplete(documents: KycDocsInput): boolean {
  const { type, idNumber } = addressProofs.read() ?? {};
  return Object.values(documents).every(Boolean) && !proofNumberProblem(kindOf(type), idNumber ?? '');
}
