import type { CurrentKycStatus } from '@/names/schemaEnums';
import { reached } from '../people';
import { perPerson } from '../world';

export interface KycCase {
  status: CurrentKycStatus;
  /** What the registry says of the PAN, once it was asked. */
  registry: 'VERIFIED' | 'UNDER_PROCESS' | 'ON_HOLD' | 'REJECTED' | null;
  documentsSentAt: string | null;
  /** What arrived with the last upload, by field: a text, or the size of a file in bytes. */
  documents: Record<string, string | number>;
}

export const kycOf = perPerson<KycCase>((person, world) => {
  if (reached(person, 'investor')) {
    return {
      status: 'APPROVED_BY_KRA',
      registry: 'VERIFIED',
      documentsSentAt: world.start.toISOString(),
      documents: {},
    };
  }
  if (reached(person, 'kycUnderReview')) {
    return { status: 'DOCUMENT_UPLOADED', registry: null, documentsSentAt: world.start.toISOString(), documents: {} };
  }
  const status = reached(person, 'firstOrder') ? 'DOCUMENT_UPLOAD_PENDING' : 'NOT_AVAILABLE';
  return { status, registry: null, documentsSentAt: null, documents: {} };
});

const APPROVED: readonly CurrentKycStatus[] = ['APPROVED_BY_KRA', 'ALREADY_VERIFIED'];

export const isApproved = ({ status }: KycCase): boolean => APPROVED.includes(status);

/** Nothing is left to do but to wait, if for anything. */
const SETTLED: readonly CurrentKycStatus[] = [
  ...APPROVED,
  'DOCUMENT_UPLOADED',
  'VERIFIED_BY_SUPPORT_TEAM',
  'UNDER_PROCESS_ON_KRA',
];

/** Documents are missing, or the agency refuses those that it has. */
export const asksForDocuments = ({ status, registry }: KycCase): boolean =>
  !SETTLED.includes(status) || registry === 'ON_HOLD' || registry === 'REJECTED';

export function isKycApproved(...of: Parameters<typeof kycOf>): boolean {
  return isApproved(kycOf(...of));
}

/** The road of a case after its documents came; a test takes it step by step. */
const NEXT: Partial<Record<CurrentKycStatus, CurrentKycStatus>> = {
  DOCUMENT_UPLOADED: 'VERIFIED_BY_SUPPORT_TEAM',
  VERIFIED_BY_SUPPORT_TEAM: 'UNDER_PROCESS_ON_KRA',
  UNDER_PROCESS_ON_KRA: 'APPROVED_BY_KRA',
};

/** The documents are there, and others are at work. */
export const isUnderReview = ({ status }: KycCase): boolean => status in NEXT;

export function advanceKyc(...of: Parameters<typeof kycOf>): KycCase {
  const known = kycOf(...of);
  const next = NEXT[known.status];
  if (!next) throw new Error(`A KYC case that is ${known.status} does not move on by itself.`);
  known.status = next;
  if (isApproved(known)) known.registry = 'VERIFIED';
  return known;
}
