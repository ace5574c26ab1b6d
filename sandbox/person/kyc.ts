import type { CurrentKycStatus } from '@/names/schemaEnums';
import { type Day, dayOf, tradingDay, tradingIndex } from '../days';
import { type Person, reached } from '../people';
import { perPerson, type World } from '../world';

export interface KycCase {
  status: CurrentKycStatus;
  /** What the registry says of the PAN, once it was asked. */
  registry: 'VERIFIED' | 'UNDER_PROCESS' | 'ON_HOLD' | 'REJECTED' | null;
  documentsSentAt: string | null;
  /** Day on which the present status began. */
  since: Day;
  /** What arrived with the last upload, by field: a text, or the size of a file in bytes. */
  documents: Record<string, string | number>;
}

const caseOf = perPerson<KycCase>((person, world) => {
  const known = { registry: null, documentsSentAt: null, since: dayOf(world.start), documents: {} };
  const documentsSentAt = world.start.toISOString();
  if (reached(person, 'investor')) {
    return { ...known, status: 'APPROVED_BY_KRA', registry: 'VERIFIED', documentsSentAt, since: 0 };
  }
  if (reached(person, 'kycUnderReview')) return { ...known, status: 'DOCUMENT_UPLOADED', documentsSentAt };
  return { ...known, status: reached(person, 'firstOrder') ? 'DOCUMENT_UPLOAD_PENDING' : 'NOT_AVAILABLE' };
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

/** The road of a case after its documents came: a working day for each step, two in all, as the app promises. */
const NEXT: Partial<Record<CurrentKycStatus, CurrentKycStatus>> = {
  DOCUMENT_UPLOADED: 'UNDER_PROCESS_ON_KRA',
  VERIFIED_BY_SUPPORT_TEAM: 'UNDER_PROCESS_ON_KRA',
  UNDER_PROCESS_ON_KRA: 'APPROVED_BY_KRA',
};

/** The documents are there, and others are at work. */
export const isUnderReview = (known: KycCase): boolean => known.status in NEXT && !asksForDocuments(known);

function enter(known: KycCase, status: CurrentKycStatus, since: Day): void {
  Object.assign(known, { status, since } satisfies Partial<KycCase>);
  if (isApproved(known)) known.registry = 'VERIFIED';
}

/** Somebody's case as it stands now. */
export function kycOf(person: Person, world: World): KycCase {
  const known = caseOf(person, world);
  const today = tradingIndex(dayOf(world.clock.now()));
  for (let next = NEXT[known.status]; next && !asksForDocuments(known); next = NEXT[known.status]) {
    const day = tradingIndex(known.since) + 1;
    if (day > today) break;
    enter(known, next, tradingDay(day));
  }
  return known;
}

/** Puts a case into another state, from today on. */
export function setKyc(person: Person, world: World, status: CurrentKycStatus): KycCase {
  const known = kycOf(person, world);
  if (known.status !== status) enter(known, status, dayOf(world.clock.now()));
  return known;
}

export const isKycApproved = (person: Person, world: World): boolean => isApproved(kycOf(person, world));

/** Day from which on fund houses take somebody's money; null before. */
export function kycApprovedSince(person: Person, world: World): Day | null {
  const known = kycOf(person, world);
  return isApproved(known) ? known.since : null;
}

/** A test need not wait for the next step. */
export function advanceKyc(person: Person, world: World): KycCase {
  const { status } = kycOf(person, world);
  const next = NEXT[status];
  if (!next) throw new Error(`A KYC case that is ${status} does not move on by itself.`);
  return setKyc(person, world, next);
}
