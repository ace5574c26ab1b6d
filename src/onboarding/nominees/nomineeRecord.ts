import type { GetUserDetailsQuery, UpdateUserDetailMutation } from '@/api/documents/account.generated';
import type { UserPersonalDetailsInput } from '@/api/schema.generated';

/** The user record holds three nominees side by side; a slot is 0, 1 or 2. */
const PREFIXES = ['nominee', 'nominee2', 'nominee3'] as const;

const PARTS = [
  'Name',
  'Relation',
  'DateOfBirth',
  'IdType',
  'IdValue',
  'Email',
  'Phone',
  'PinCode',
  'Address',
  'City',
  'PercentageShare',
] as const;

export type NomineeField = `nominee${(typeof PARTS)[number]}`;

/** One nominee, with the field names of the first slot. */
export type NomineeFields = Partial<Record<NomineeField, string | null>>;
export type NomineeListItem = NomineeFields & { sequenceNumber: number };
export type NomineeMessages = Partial<Record<NomineeField, readonly (string | null)[] | null>>;

/** What the user can choose, in this order. */
export const nomineeRelations = [
  { value: 'SON', label: 'Son' },
  { value: 'DAUGHTER', label: 'Daughter' },
  { value: 'HUSBAND', label: 'Husband' },
  { value: 'WIFE', label: 'Wife' },
  { value: 'MOTHER', label: 'Mother' },
  { value: 'FATHER', label: 'Father' },
  { value: 'OTHER', label: 'Other' },
] as const;

export const NOMINEE_FIELDS = PARTS.map((part): NomineeField => `nominee${part}`);
export const NOMINEE_SLOTS = PREFIXES.map((_, slot) => slot);

type Answer = Partial<GetUserDetailsQuery> | null | undefined;
type Flat = Readonly<Record<string, unknown>>;

/** The name of a field in the user record, in its input and in its errors. */
export const slotField = (field: NomineeField, slot: number): string =>
  field.replace('nominee', PREFIXES[slot] ?? PREFIXES[0]);

function readSlot<T>(record: object | null | undefined, slot: number): Partial<Record<NomineeField, T>> | null {
  if (!record || !PREFIXES[slot]) return null;
  return Object.fromEntries(
    NOMINEE_FIELDS.map((field) => [field, (record as Flat)[slotField(field, slot)]]),
  ) as Partial<Record<NomineeField, T>>;
}

export const getNomineeData = (answer: Answer, slot = 0): NomineeFields | null =>
  readSlot<string | null>(answer?.userDetails?.entity?.userPersonalDetails, slot);

/** Null when the answer holds no errors at all. */
export const getNomineeErrorData = (
  answer: Partial<UpdateUserDetailMutation> | null | undefined,
  slot = 0,
): NomineeMessages | null => readSlot(answer?.updateUserDetail?.errors?.UserPersonalDetailsDTO, slot);

export function createNomineeUpdateObject(nominee: NomineeFields, slot = 0): UserPersonalDetailsInput {
  if (!PREFIXES[slot]) return {};
  const fields = Object.fromEntries(NOMINEE_FIELDS.map((field) => [slotField(field, slot), nominee[field]]));
  return slot === 0 ? { ...fields, nomineeAdded: true } : fields;
}

/** The nominees with a name, in the order of the slots. */
export const getNomineesList = (answer: Answer): NomineeListItem[] =>
  NOMINEE_SLOTS.flatMap((sequenceNumber) => {
    const nominee = getNomineeData(answer, sequenceNumber);
    return nominee?.nomineeName ? [{ ...nominee, sequenceNumber }] : [];
  });

/**
 * The slot for a new nominee: that of the form, unless another nominee was stored there meanwhile. `sent` contains the
 * ID numbers that the form has already sent, since a nominee stored under one of them is the same person. Undefined if
 * all slots are taken.
 */
export function slotOfNewcomer(answer: Answer, slot: number, sent: readonly string[]): number | undefined {
  const isOpen = (place: number) => {
    const { nomineeName, nomineeIdValue } = getNomineeData(answer, place) ?? {};
    return !nomineeName || sent.includes(nomineeIdValue ?? '');
  };
  return isOpen(slot) ? slot : NOMINEE_SLOTS.find(isOpen);
}
