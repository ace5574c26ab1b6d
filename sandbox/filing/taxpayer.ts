import { verifiedPhone } from '../domains/account';
import type { Person } from '../people';
import { profileOf } from '../person/profile';
import type { World } from '../world';

/** A person's details in the tax office's records. For a new account, they are those that the user has entered. */
export function taxpayerOf(person: Person, world: World): Person {
  const { fullName, gender, dateOfBirth, pan } = profileOf(person, world).personal as unknown as Person;
  return {
    ...person,
    fullName: person.fullName || (fullName ?? ''),
    gender: person.gender ?? gender,
    dateOfBirth: person.dateOfBirth ?? dateOfBirth,
    pan: person.pan ?? pan,
    phone: person.phone ?? verifiedPhone(person, world),
  };
}
