import { BANK_FIELDS, FATCA_FIELDS, PERSONAL_FIELDS } from '@/api/documents/userDetails';
import { type Person, papersOf, reached } from '../people';
import { perPerson, type World } from '../world';
import {
  bankAccount,
  bankAccountsOf,
  isKnownIfsc,
  nextAccountId,
  primaryAccount,
  removeDuplicate,
} from './bankAccounts';
import { agencyFile } from './kycAgency';

type Value = string | boolean | null;
export type Fields = Record<string, Value>;
/** A change of the user record, in its three groups. */
export interface Change {
  userPersonalDetails?: Fields | null;
  userBankDetails?: Fields | null;
  userFatcaDetails?: Fields | null;
}
type Messages = Record<string, string[] | null>;

const NOMINEES = ['nominee', 'nominee2', 'nominee3'];

/** Null for each of these fields. */
const blank = (fields: string): Record<string, null> =>
  Object.fromEntries([...fields.matchAll(/\w+/g)].map(([field]) => [field, null]));

/** A group of the record does not exist before it holds a value. */
const orNothing = <Group extends object>(group: Group): Group | null =>
  Object.values(group).some((value) => value !== null) ? group : null;

interface Profile {
  personal: Fields;
  fatca: Fields;
}

export const profileOf = perPerson<Profile>((person) => ({
  personal: {
    ...blank(PERSONAL_FIELDS),
    fullName: person.fullName || null,
    email: person.email,
    ...(reached(person, 'detailsGiven') && {
      pan: person.pan,
      dateOfBirth: person.dateOfBirth,
      gender: person.gender,
      maritalStatus: 'MARRIED',
      nationality: 'Indian',
      address: papersOf(person).address,
      pincode: '560034',
      city: 'Bengaluru',
      district: 'Bengaluru',
      state: 'KA',
      country: 'India',
      nomineeOpted: true,
      nomineeAdded: true,
      nomineeName: `Devika ${person.fullName.split(' ').at(-1)}`,
      nomineeRelation: 'MOTHER',
      nomineeDateOfBirth: '1961-08-19',
      nomineePercentageShare: '100',
      nomineeIdType: 'PAN',
      nomineeIdValue: 'BKTPD4417R',
      nomineeEmail: `devika.${person.key}@example.in`,
      nomineePhone: '9820022001',
      nomineeAddress: papersOf(person).address,
      nomineeCity: 'Bengaluru',
      nomineePinCode: '560034',
    }),
    ...(reached(person, 'investor') && {
      fathersName: papersOf(person).father,
      fathersOrSpouseFirstName: papersOf(person).father,
      mothersFirstName: 'Devika',
      occupationCode: '02',
    }),
  },
  fatca: { ...blank(FATCA_FIELDS), ...(reached(person, 'investor') && { placeOfBirth: 'Bengaluru' }) },
}));

function isAdult(dateOfBirth: string, today: Date): boolean {
  const [year = 0, month = 0, day = 0] = dateOfBirth.split('-').map(Number);
  return new Date(year + 18, month - 1, day) <= today;
}

const isKnownPinCode = (pincode: string) => /^[1-8]\d{5}$/.test(pincode);

/** Checks the nominees. The same person can't be entered twice. */
function checkNominees(given: Fields, stored: Fields): Messages {
  const messages: Messages = {};
  for (const prefix of NOMINEES) {
    const [id, pin] = [given[`${prefix}IdValue`], given[`${prefix}PinCode`]];
    const others = NOMINEES.filter((other) => other !== prefix).map((other) => stored[`${other}IdValue`]);
    if (id && others.includes(id)) messages[`${prefix}IdValue`] = ['This ID number belongs to another nominee.'];
    if (pin && !isKnownPinCode(String(pin))) messages[`${prefix}PinCode`] = ['This PIN code does not exist.'];
  }
  return messages;
}

/** Error messages by field. Correct fields have none. */
function checkPersonal(given: Fields, person: Person, world: World): Messages {
  const messages: Messages = {};
  const text = (field: string) => (typeof given[field] === 'string' ? (given[field] as string).trim() : '');
  const pan = text('pan').toUpperCase();
  if (pan && !/^[A-Z]{3}[ABCFGHJLPT][A-Z]\d{4}[A-Z]$/.test(pan)) messages.pan = ['Enter a valid PAN.'];
  else if (pan && world.people.some((other) => other !== person && profileOf(other, world).personal.pan === pan)) {
    messages.pan = ['This PAN is already in use with another account.'];
  }
  const birth = text('dateOfBirth');
  if (birth && !/^\d{4}-\d{2}-\d{2}$/.test(birth)) messages.dateOfBirth = ['Enter a valid date.'];
  else if (birth && !isAdult(birth, world.clock.now())) messages.dateOfBirth = ['You must be 18 years or older.'];
  const pincode = text('pincode');
  if (pincode && !isKnownPinCode(pincode)) messages.pincode = ['This PIN code does not exist.'];
  return { ...messages, ...checkNominees(given, profileOf(person, world).personal) };
}

function checkBank(given: Fields): Messages {
  const ifscCode = given.ifscCode;
  return typeof ifscCode === 'string' && ifscCode && !isKnownIfsc(ifscCode)
    ? { ifscCode: ['No bank has this IFSC code.'] }
    : {};
}

function merge(target: Fields, given: Fields, overwrite: boolean): void {
  for (const [field, value] of Object.entries(given)) {
    if (overwrite || target[field] === null || target[field] === '') target[field] = value;
  }
}

/** Changes the primary account, whose details the user record shows. New details must be checked again. */
function writePrimaryAccount(given: Fields, person: Person, world: World, overwrite: boolean): void {
  const accounts = bankAccountsOf(person, world);
  const existing = primaryAccount(person, world);
  if (existing && !overwrite) return;
  const { accountNo, ifscCode, ...rest } = { ...existing, ...given } as Record<string, string>;
  if (!accountNo || !ifscCode) return;
  const same = existing?.accountNo === accountNo && existing.ifscCode === ifscCode;
  const id = existing?.id ?? nextAccountId(person, accounts);
  const changed = bankAccount({
    ...rest,
    id,
    accountNo,
    ifscCode,
    primary: true,
    check: same ? existing.check : 'notDone',
  });
  accounts.splice(existing ? accounts.indexOf(existing) : 0, existing ? 1 : 0, changed);
  removeDuplicate(changed, person, world);
}

/** Saves the whole change, or nothing if a field is refused. */
export function changeProfile(change: Change, overwrite: boolean, person: Person, world: World) {
  const personal = checkPersonal(change.userPersonalDetails ?? {}, person, world);
  const bank = checkBank(change.userBankDetails ?? {});
  if (Object.keys(personal).length + Object.keys(bank).length === 0) {
    const profile = profileOf(person, world);
    merge(profile.personal, change.userPersonalDetails ?? {}, overwrite);
    // Entering a nominee replaces an earlier choice to have none.
    if (change.userPersonalDetails?.nomineeAdded) profile.personal.nomineeOpted = true;
    merge(profile.fatca, change.userFatcaDetails ?? {}, overwrite);
    if (change.userBankDetails) writePrimaryAccount(change.userBankDetails, person, world, overwrite);
  }
  return {
    UserPersonalDetailsDTO: orNothing({ ...blank(PERSONAL_FIELDS), ...personal }),
    UserBankDetailsDTO: orNothing({ ...blank(BANK_FIELDS), ...bank }),
    UserFatcaDetailsDTO: null,
  };
}

export interface RecordFacts {
  phone: string | null;
  hasUserInvested: boolean;
  kycStatus: string;
}

/** The user record as the app reads it. */
export function userRecord(person: Person, world: World, facts: RecordFacts, errors: object | null = null) {
  const { personal, fatca } = profileOf(person, world);
  // The e-mail address is known from signing up.
  const { email: _, ...entered } = personal;
  const phone = facts.phone ?? personal.phone ?? null;
  return {
    entity: {
      id: person.userId,
      hasUserInvested: facts.hasUserInvested,
      userPersonalDetails: orNothing({ ...entered, phone }) && { ...personal, phone, kycStatus: facts.kycStatus },
      userBankDetails: primaryAccount(person, world) ?? null,
      userFatcaDetails: orNothing(fatca),
    },
    errors,
    ndmlKycEnabledForUser: agencyFile(person, world).isAsked,
  };
}
