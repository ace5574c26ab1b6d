import { type Context, type Domain, signedIn } from '../domain';
import type { Person } from '../people';
import { isKycApproved, kycOf } from '../person/kyc';
import { holderOf } from '../person/kycAgency';
import { hasInvested, pendingActions } from '../person/pendingActions';
import { type Change, changeProfile, profileOf, userRecord } from '../person/profile';
import type { World } from '../world';
import { verifiedPhone } from './account';

/** The user record as the app reads it, with errors for the fields that the server has refused. */
export function readRecord(person: Person, world: World, errors: object | null = null) {
  const facts = {
    phone: verifiedPhone(person, world),
    hasUserInvested: hasInvested(person, world),
    kycStatus: isKycApproved(person, world) ? 'VERIFIED' : 'NOT_AVAILABLE',
  };
  return userRecord(person, world, facts, errors);
}

/** Approves the user's KYC if the agency already has a verified one for the PAN. */
export function takeOverKyc(person: Person, world: World): void {
  const known = kycOf(person, world);
  if (known.status !== 'NOT_AVAILABLE' && known.status !== 'DOCUMENT_UPLOAD_PENDING') return;
  const pan = profileOf(person, world).personal.pan;
  if (holderOf(String(pan))?.status === 'VERIFIED')
    Object.assign(known, { status: 'ALREADY_VERIFIED', registry: 'VERIFIED' });
}

function write(change: Change, overwrite: boolean, context: Context) {
  const person = signedIn(context);
  const errors = changeProfile(change, overwrite, person, context.world);
  takeOverKyc(person, context.world);
  return readRecord(person, context.world, errors);
}

export const domain: Domain = {
  name: 'userRecord',
  resolvers: {
    Query: {
      user: (_: unknown, _args: unknown, { person }) => person && { email: person.email },
      userDetails: (_: unknown, _args: unknown, { person, world }) => person && readRecord(person, world),
      pendingActions: (_: unknown, _args: unknown, { person, world }) => person && pendingActions(person, world),
    },
    Mutation: {
      updateUserDetail: (
        _: unknown,
        { userDetail, overwrite }: { userDetail?: Change | null; overwrite?: boolean | null },
        context,
      ) => write(userDetail ?? {}, overwrite !== false, context),
    },
  },
  controls: {
    /** Changes personal details without any checks, and returns them. Null removes a detail. */
    details: (world, { person, ...fields }) =>
      Object.assign(profileOf(world.person(String(person)), world).personal, fields),
  },
};
