/*
 * Turns a stored nominee into form values, judges what the user types, and works out which fields
 * a newer record may overwrite. `formValues` replaces missing values by empty texts, so the rules
 * and comparisons here work on plain strings. A rule gives a message, a bare `true` for a missing
 * choice, or `false` if the value passes. `changesBy` needs the record the form was last filled
 * with to tell edited fields from untouched ones.
 */
import type { Rules } from '@/app/forms/useForm';
import { yearDiff } from '@/services/dates';
import { isPinCode } from '@/services/places';
import { checkIfOnlyAlphabets } from '@/services/validators';
import { NOMINEE_FIELDS, type NomineeField, type NomineeFields } from './nomineeRecord';

/** The shares are edited for all nominees together, not in the form of one nominee. */
export type FormField = Exclude<NomineeField, 'nomineePercentageShare'>;
export type FormValues = Readonly<Record<FormField, string>>;

export const FORM_FIELDS = NOMINEE_FIELDS.filter((field): field is FormField => field !== 'nomineePercentageShare');
export const ID_TYPES: readonly string[] = ['PAN', 'AADHAR'];

/**
 * Null and undefined become ''. An empty ID type becomes 'PAN', so a null record yields ten fields
 * of which one is filled.
 */
export function formValues(stored: NomineeFields | null): FormValues {
  const values = Object.fromEntries(FORM_FIELDS.map((field) => [field, stored?.[field] ?? ''])) as Record<
    FormField,
    string
  >;
  return { ...values, nomineeIdType: values.nomineeIdType || 'PAN' };
}

interface Investor {
  fullName?: string | null;
  pan?: string | null;
}

/**
 * False if either text is empty, so an investor without a stored name or PAN matches nobody. Case
 * is ignored, but just `own` is trimmed here: `typed` must arrive trimmed.
 */
const isSame = (typed: string, own: string | null | undefined) =>
  Boolean(typed && own) && typed.toUpperCase() === own?.trim().toUpperCase();

function nameProblem(name: string, investor: Investor) {
  if (isSame(name, investor.fullName)) return "Nominee name can't be same as investor name, kindly check";
  if (!name) return 'Enter a valid nominee name';
  return !checkIfOnlyAlphabets(name) && 'Name should not contain special characters/numeric digits';
}

/**
 * The investor's PAN is refused under either ID type, before the format is looked at. The PAN
 * pattern wants capitals: 'BQTPV7306D' passes, 'bqtpv7306d' doesn't.
 */
function idProblem(id: string, type: string, investor: Investor) {
  if (isSame(id, investor.pan)) return "Nominee's PAN cannot be same as investor's PAN";
  if (type === 'AADHAR') {
    if (!id) return 'Enter a valid Aadhar number';
    return !/^\d{12}$/.test(id) && 'Enter a valid 12-digit Aadhar number';
  }
  if (!id) return 'Enter a valid PAN number';
  return !/^[A-Z]{5}\d{4}[A-Z]$/.test(id) && 'Enter a valid 10-character PAN number';
}

/**
 * An empty date is caught before `yearDiff` sees it. The limits are tested upwards, so a future
 * date is not reported as under 18; ages 18 to 99 pass.
 */
function birthProblem(date: string) {
  if (!date) return 'Should be in dd-mm-yyyy format';
  const age = yearDiff(date);
  if (age < 0) return 'Date cannot be in future';
  if (age < 18) return "Nominee's age should be more than 18 years";
  return age >= 100 && "Nominee's age should be less than 100 years";
}

function mobileProblem(mobile: string) {
  if (!mobile) return 'Enter a valid mobile number';
  return !/^[6-9]\d{9}$/.test(mobile) && 'Enter a valid 10-digit mobile number';
}

function pinProblem(pin: string) {
  if (!pin) return 'Enter a valid PIN code';
  return !isPinCode(pin) && 'Enter a valid 6-digit PIN code';
}

function addressProblem(address: string) {
  if (!address) return 'Enter a valid address';
  return address.length < 5 && 'Address should be at least 5 characters';
}

function cityProblem(city: string) {
  if (!city) return 'Enter a valid city name';
  return !checkIfOnlyAlphabets(city) && 'City should not contain special characters/numeric digits';
}

export const nomineeRules = (investor: Investor): Rules<FormField> => ({
  nomineeName: (name) => nameProblem(name, investor),
  nomineeRelation: (relation) => !relation,
  nomineeDateOfBirth: birthProblem,
  nomineeIdType: (type) => !type,
  nomineeIdValue: (id, { nomineeIdType }) => idProblem(id, nomineeIdType, investor),
  nomineeEmail: (email) => !/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email) && 'Enter a valid email address',
  nomineePhone: mobileProblem,
  nomineePinCode: pinProblem,
  nomineeAddress: addressProblem,
  nomineeCity: cityProblem,
});

/**
 * Two nameless records are not the same person, since `isSame` needs both texts. The dates must
 * match as texts.
 */
export const isSamePerson = (one: FormValues, other: FormValues): boolean =>
  isSame(one.nomineeName, other.nomineeName) && one.nomineeDateOfBirth === other.nomineeDateOfBirth;

export const filledFields = (values: FormValues): FormField[] => FORM_FIELDS.filter((field) => values[field]);

/**
 * The fields of the form that a newer record of the same nominee changes. `before` is the record that the form was
 * filled with. Fields that the user has changed are kept, unless `overTyped` is true: the record can no longer be
 * changed, or is certainly newer.
 */
export function changesBy(
  stored: FormValues,
  typed: FormValues,
  before: FormValues,
  overTyped: boolean,
): Partial<FormValues> {
  // An empty stored field is skipped, so it can't clear the form. With 'Pune' before, 'Mumbai'
  // typed and 'Nashik' stored, the city stays 'Mumbai' unless `overTyped` is true.
  const changed = FORM_FIELDS.filter(
    (field) => stored[field] && stored[field] !== before[field] && (overTyped || typed[field] === before[field]),
  );
  return Object.fromEntries(changed.map((field) => [field, stored[field]]));
}
