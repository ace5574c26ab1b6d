import { type Context, type Domain, signedIn } from '../domain';
import type { Person } from '../people';
import { isKycApproved } from '../person/kyc';
import { hasInvested, pendingActions } from '../person/pendingActions';
import { type Change, changeProfile, profileOf, userRecord } from '../person/profile';
import type { World } from '../world';
import { provedPhone } from './account';

function readRecord(person: Person, world: World, errors: object | null = null) {
  const facts = {
    phone: provedPhone(person, world),
    hasUserInvested: hasInvested(person, world),
    kycStatus: isKycApproved(person, world) ? 'VERIFIED' : 'NOT_AVAILABLE',
  };
  return userRecord(person, world, facts, errors);
}

function write(change: Change, overwrite: boolean, context: Context) {
  const person = signedIn(context);
  return readRecord(person, context.world, changeProfile(change, overwrite, person, context.world));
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
    /** Changes personal details of the user record, past its checks (null for what is not told yet), and shows them. */
    details: (world, { person, ...fields }) =>
      Object.assign(profileOf(world.person(String(person)), world).personal, fields),
  },
};
