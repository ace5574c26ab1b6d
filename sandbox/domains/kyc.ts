import { CurrentKycStatus } from '@/names/schemaEnums';
import { type Domain, signedIn } from '../domain';
import { advanceKyc, asksForDocuments, isApproved, type KycCase, kycOf, setKyc } from '../person/kyc';
import { trackingOf } from '../person/kycTracking';
import { profileOf } from '../person/profile';

/** Names of the same states on the older status screen. */
const OLDER_NAMES: Record<CurrentKycStatus, string> = {
  NOT_AVAILABLE: 'NOT_AVAILABLE',
  DOCUMENT_UPLOAD_PENDING: 'SIGNZY_PENDING',
  DOCUMENT_UPLOADED: 'DOCS_UPLOADED',
  VERIFIED_BY_SUPPORT_TEAM: 'DOCS_SUBMITTED',
  DOCUMENT_INCOMPLETE_MARKED_BY_SUPPORT_TEAM: 'DOCS_INCOMPLETE',
  UNDER_PROCESS_ON_KRA: 'UNDER_PROCESS',
  APPROVED_BY_KRA: 'VERIFIED',
  ACTION_REQUIRED_ON_KRA: 'ON_HOLD',
  ALREADY_VERIFIED: 'VERIFIED',
};

const UPLOADS = ['panCard', 'address', 'selfieWithAddressProof', 'photograph', 'signature'];
/** Each proof consists of a number and two pictures. */
const PROOFS = [
  ['aadhaarNumber', 'aadhaarCardFront', 'aadhaarCardBack'],
  ['voterCardNumber', 'voterCardFront', 'voterCardBack'],
  ['passportNumber', 'passportFront', 'passportBack'],
  ['drivingLicenseNumber', 'drivingLicenseFront', 'drivingLicenseBack'],
] as const;

const COMPLETE = 'Your KYC is complete, so there is nothing left to send.';

type KycDocs = Record<string, { size: number } | string>;

export const domain: Domain = {
  name: 'kyc',
  resolvers: {
    Query: {
      kyc(_: unknown, _args: unknown, { person, world }) {
        if (!person) return null;
        const { status, documentsSentAt } = kycOf(person, world);
        return {
          pan: profileOf(person, world).personal.pan ?? null,
          cKycStatus: OLDER_NAMES[status],
          latestDocSubmissionTime: documentsSentAt && Date.parse(documentsSentAt),
        };
      },
      trackKycStatus: (_: unknown, _args: unknown, { person, world }) => person && trackingOf(kycOf(person, world)),
      kycStatusv2: (_: unknown, _args: unknown, { person, world }) =>
        person && { kycStatus: kycOf(person, world).status },
      ndmlKycDetailsForUser: (_: unknown, _args: unknown, { person, world }) =>
        person && { kycStatus: kycOf(person, world).registry },
    },
    Mutation: {
      uploadKycDocs(_: unknown, { kycDocs }: { kycDocs?: KycDocs | null }, context) {
        const person = signedIn(context);
        const present = kycOf(person, context.world);
        if (isApproved(present) && !asksForDocuments(present)) return { success: false, message: COMPLETE };
        const arrived = Object.fromEntries(
          Object.entries(kycDocs ?? {}).map(([name, value]) => [name, typeof value === 'object' ? value.size : value]),
        );
        const missing = [...UPLOADS, ...(PROOFS.find(([number]) => arrived[number]) ?? PROOFS[0])].filter(
          (name) => !arrived[name],
        );
        if (missing.length > 0) return { success: false, message: `These are missing: ${missing.join(', ')}.` };
        const kycCase = setKyc(person, context.world, 'DOCUMENT_UPLOADED');
        kycCase.documents = arrived;
        // The agency's refusal was about the earlier documents.
        kycCase.registry = null;
        kycCase.documentsSentAt = context.world.clock.now().toISOString();
        return { success: true, message: null };
      },
    },
  },
  controls: {
    /** Moves the case to its next step: the support team's review, the agency's, its approval. */
    advanceKyc: (world, { person }) => advanceKyc(world.person(String(person)), world),
    /** Sets the state of a case, and what the registration agency says about it. */
    kyc(world, { person, status, registry }) {
      const owner = world.person(String(person));
      const kycCase = kycOf(owner, world);
      if (status !== undefined) {
        const wanted = Object.values(CurrentKycStatus).find((value) => value === status);
        if (!wanted) throw new Error(`A KYC case can't be "${status}".`);
        setKyc(owner, world, wanted);
        if (wanted === 'DOCUMENT_UPLOADED') kycCase.documentsSentAt = world.clock.now().toISOString();
      }
      if (registry !== undefined) kycCase.registry = registry as KycCase['registry'];
      return kycCase;
    },
  },
};
