import type { NdmlUpdateError, NdmlUpdateSimplifiedStatus, NdmlUpdateStatus } from '@/names/schemaEnums';
import { type Domain, refusal, signedIn } from '../domain';
import type { Person } from '../people';
import { kycOf } from '../person/kyc';
import { agencyFile, holderOf, triesLeft } from '../person/kycAgency';
import { profileOf } from '../person/profile';
import type { World } from '../world';
import { readRecord, takeOverKyc } from './userRecord';

interface Asked {
  panNumber?: string | null;
  dateOfBirth?: string | null;
}

type Outcome = [NdmlUpdateSimplifiedStatus, NdmlUpdateStatus, NdmlUpdateError | null];

const refused = (error: NdmlUpdateError): Outcome => ['INVALID_USER_DETAILS_NOT_UDAPTED', 'DETAILS_NOT_UPDATED', error];

/** Changes the user's details only if the agency confirms them, or does not know the PAN. */
function fetchDetails({ panNumber, dateOfBirth }: Asked, person: Person, world: World): Outcome {
  const pan = (panNumber ?? '').toUpperCase();
  const born = (dateOfBirth ?? '').split('-').reverse().join('-');
  const file = agencyFile(person, world);
  if (triesLeft(file) === 0) return refused('PAN_FETCH_LIMIT_EXHAUSTED');
  file.tried.add(pan);

  const { personal } = profileOf(person, world);
  if (world.people.some((other) => other !== person && profileOf(other, world).personal.pan === pan)) {
    return refused('PAN_ALREADY_REGISTERED_WITH_ANOTHER_EMAIL');
  }
  const holder = holderOf(pan);
  if (!holder) {
    Object.assign(personal, { pan, dateOfBirth: born });
    return ['VALID_USER_NO_KYC_DETAILS_UPDATED', 'PERSONAL_DETAILS_UPDATED', null];
  }
  if (holder.status === 'KRA_DOWN') return ['TECHNICAL_ERROR', 'CLIENT_ERROR', 'CLIENT_TECHNICAL_ERROR'];
  if (holder.status === 'INVALID_PAN') return refused('INVALID_PAN');
  if (holder.nationality !== 'Indian') return refused('INVALID_NATIONALITY_STATUS');
  if (holder.dateOfBirth !== born) return refused('INVALID_DOB');
  if (holder.status !== 'VERIFIED') return refused('KYC_STATUS_NOT_VALID_FOR_OPERATION');
  Object.assign(personal, { pan, dateOfBirth: born, fullName: holder.name, nationality: holder.nationality });
  takeOverKyc(person, world);
  return ['VALID_AND_KYC_VERIFIED_DETAILS_UDPATED', 'PERSONAL_DETAILS_UPDATED', null];
}

export const domain: Domain = {
  name: 'kycAgency',
  resolvers: {
    Query: {
      panFetchLimitForUser(_: unknown, _args: unknown, { person, world }) {
        if (!person) return null;
        const file = agencyFile(person, world);
        return { triesLeft: triesLeft(file), maxTries: file.maxTries };
      },
      kycFromNDML(_: unknown, { pan: typedPan }: { pan: string }, { world }) {
        const pan = typedPan.toUpperCase();
        const owner = world.people.find((known) => profileOf(known, world).personal.pan === pan);
        const holder = holderOf(pan);
        if (holder?.status === 'KRA_DOWN') throw refusal('The KYC agency does not answer.');
        const kycStatus = (owner && kycOf(owner, world).registry) ?? holder?.status ?? 'NOT_AVAILABLE';
        return { pan: typedPan, kycStatus, panHolderName: owner?.fullName ?? holder?.name ?? null };
      },
    },
    Mutation: {
      fetchAndUpdateUserDetailsThroughNDML(_: unknown, { updateInput }: { updateInput?: Asked | null }, context) {
        const { world } = context;
        const person = signedIn(context);
        const [simplifiedStatus, status, error] = fetchDetails(updateInput ?? {}, person, world);
        return { simplifiedStatus, status, error, userDetails: readRecord(person, world) };
      },
    },
  },
  controls: {
    /** Sets whether the person's details come from the KYC agency, and how many PANs can still be tried. */
    kycAgency(world, { person, isAsked, triesLeft: left }) {
      const file = agencyFile(world.person(String(person)), world);
      if (typeof isAsked === 'boolean') file.isAsked = isAsked;
      if (typeof left === 'number') {
        file.tried.clear();
        for (let used = left; used < file.maxTries; used += 1) file.tried.add(`an earlier one, ${used}`);
      }
      return { isAsked: file.isAsked, triesLeft: triesLeft(file), maxTries: file.maxTries };
    },
  },
};
