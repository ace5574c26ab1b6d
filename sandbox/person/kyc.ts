import type { CurrentKycStatus } from '@/names/schemaEnums';
import { type Day, dayOf, tradingDay, tradingIndex } from '../days';
import { type Person, reached } from '../people';
import { perPerson, type World } from '../world';

export interface KycCase {
  status: CurrentKycStatus;
  /** The registration agency's status for the PAN, if it was queried. */
  registry: 'VERIFIED' | 'UNDER_PROCESS' | 'ON_HOLD' | 'REJECTED' | null;
  documentsSentAt: string | null;
  /** The day since which the case has this status. */
  since: Day;
  /** The fields of the last upload: texts, or the sizes of files in bytes. */
  documents: Record<string, string | number>;
}

const caseOf = perPerson<KycCase>((person, world) => {
  const initial = { registry: null, documentsSentAt: null, since: dayOf(world.start), documents: {} };
  const documentsSentAt = world.start.toISOString();
  if (reached(person, 'investor')) {
    return { ...initial, status: 'APPROVED_BY_KRA', registry: 'VERIFIED', documentsSentAt, since: 0 };
  }
  if (reached(person, 'kycUnderReview')) return { ...initial, status: 'DOCUMENT_UPLOADED', documentsSentAt };
  return { ...initial, status: reached(person, 'firstOrder') ? 'DOCUMENT_UPLOAD_PENDING' : 'NOT_AVAILABLE' };
});

const APPROVED: readonly CurrentKycStatus[] = ['APPROVED_BY_KRA', 'ALREADY_VERIFIED'];

export const isApproved = ({ status }: KycCase): boolean => APPROVED.includes(status);

/** The user has nothing to do. */
const SETTLED: readonly CurrentKycStatus[] = [
  ...APPROVED,
  'DOCUMENT_UPLOADED',
  'VERIFIED_BY_SUPPORT_TEAM',
  'UNDER_PROCESS_ON_KRA',
];

/** Whether the user must send documents: some are missing, or the agency has refused them. */
export const asksForDocuments = ({ status, registry }: KycCase): boolean =>
  !SETTLED.includes(status) || registry === 'ON_HOLD' || registry === 'REJECTED';

/** The next status after the documents have arrived. Each step takes a working day, two in all, as the app promises. */
const NEXT: Partial<Record<CurrentKycStatus, CurrentKycStatus>> = {
  DOCUMENT_UPLOADED: 'UNDER_PROCESS_ON_KRA',
  VERIFIED_BY_SUPPORT_TEAM: 'UNDER_PROCESS_ON_KRA',
  UNDER_PROCESS_ON_KRA: 'APPROVED_BY_KRA',
};

/** Whether the documents are being reviewed. */
export const isUnderReview = (kycCase: KycCase): boolean => kycCase.status in NEXT && !asksForDocuments(kycCase);

function setStatus(kycCase: KycCase, status: CurrentKycStatus, since: Day): void {
  Object.assign(kycCase, { status, since } satisfies Partial<KycCase>);
  if (isApproved(kycCase)) kycCase.registry = 'VERIFIED';
}

/** The person's case, with all steps that are due. */
export function kycOf(person: Person, world: World): KycCase {
  const kycCase = caseOf(person, world);
  const today = tradingIndex(dayOf(world.clock.now()));
  for (let next = NEXT[kycCase.status]; next && !asksForDocuments(kycCase); next = NEXT[kycCase.status]) {
    const day = tradingIndex(kycCase.since) + 1;
    if (day > today) break;
    setStatus(kycCase, next, tradingDay(day));
  }
  return kycCase;
}

/** Changes the status of a case from today on. */
export function setKyc(person: Person, world: World, status: CurrentKycStatus): KycCase {
  const kycCase = kycOf(person, world);
  if (kycCase.status !== status) setStatus(kycCase, status, dayOf(world.clock.now()));
  return kycCase;
}

export const isKycApproved = (person: Person, world: World): boolean => isApproved(kycOf(person, world));

/** The day since which fund houses accept the person's orders, or null. */
export function kycApprovedSince(person: Person, world: World): Day | null {
  const kycCase = kycOf(person, world);
  return isApproved(kycCase) ? kycCase.since : null;
}

/** Moves the case to its next status at once, for tests. */
export function advanceKyc(person: Person, world: World): KycCase {
  const { status } = kycOf(person, world);
  const next = NEXT[status];
  if (!next) throw new Error(`A KYC case that is ${status} does not move on by itself.`);
  return setKyc(person, world, next);
}
