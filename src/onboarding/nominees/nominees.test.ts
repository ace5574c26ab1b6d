/*
 * Checks the nominee logic without rendering a screen or calling the server: slot names, form
 * rules, merging of newer records, and shares. Small hand-made records go through `answer` into
 * the nesting that the readers unwrap. The rule table runs typed values through `FormUpdates` and
 * `validate`, so it also covers what happens to a value before a rule sees it. That table alone
 * needs a fixed clock.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { FormUpdates, validate } from '@/app/forms/useForm';
import {
  createNomineeUpdateObject,
  getNomineeData,
  getNomineesList,
  type NomineeFields,
  slotOfNewcomer,
} from './nomineeRecord';
import { changesBy, type FormField, formValues, nomineeRules } from './nomineeRules';
import { shareOfNewcomer, shareProblems, sharesUpdate, totalShare } from './shares';

// The rule table installs a fake clock for each row; without this it would stay in place for the
// tests that follow.
afterEach(() => vi.useRealTimers());

const answer = (userPersonalDetails: object) => ({ userDetails: { entity: { userPersonalDetails } } }) as never;

// Slot 1 has an empty name and is left out, yet 'Ishaan' keeps sequence number 2 instead of moving
// up.
it('reads and writes each nominee under the names of its slot', () => {
  const user = answer({ nomineeName: 'Leela', nominee2Name: '', nominee3Name: 'Ishaan', nominee3City: 'Pune' });
  expect(getNomineesList(user).map(({ sequenceNumber, nomineeName }) => [sequenceNumber, nomineeName])).toEqual([
    [0, 'Leela'],
    [2, 'Ishaan'],
  ]);
  expect(getNomineeData(user, 2)).toMatchObject({ nomineeName: 'Ishaan', nomineeCity: 'Pune' });
  expect(getNomineeData(user, 3)).toBeNull();

  const nominee: NomineeFields = { nomineeName: 'Asha', nomineeIdValue: 'BQTPV7306D' };
  expect(createNomineeUpdateObject(nominee)).toMatchObject({ nomineeName: 'Asha', nomineeAdded: true });
  // The flag belongs to slot 0 and doesn't depend on the fields, so even an empty nominee sets it.
  expect(createNomineeUpdateObject({})).toMatchObject({ nomineeAdded: true });
  const second = createNomineeUpdateObject(nominee, 1);
  expect(second).toMatchObject({ nominee2Name: 'Asha', nominee2IdValue: 'BQTPV7306D' });
  expect(second).not.toHaveProperty('nomineeAdded');
  expect(createNomineeUpdateObject(nominee, 3)).toEqual({});
});

// Each row holds the field, the typed value, the expected message (undefined if it passes) and
// other values the rule reads, such as the ID type.
it.each<[FormField, string, string | undefined, Partial<Record<FormField, string>>?]>([
  ['nomineeName', ' asha MENON ', "Nominee name can't be same as investor name, kindly check"],
  ['nomineeName', 'Ishaan  Vaidya', 'Name should not contain special characters/numeric digits'],
  ['nomineeName', '', 'Enter a valid nominee name'],
  ['nomineeName', 'Ishaan Vaidya', undefined],
  ['nomineeIdValue', 'AJRPM8175L', "Nominee's PAN cannot be same as investor's PAN"],
  ['nomineeIdValue', 'BQTPV7306', 'Enter a valid 10-character PAN number'],
  ['nomineeIdValue', '23456789012', 'Enter a valid 12-digit Aadhar number', { nomineeIdType: 'AADHAR' }],
  ['nomineeIdValue', '234567890123', undefined, { nomineeIdType: 'AADHAR' }],
  ['nomineeEmail', 'ishaan@loft', 'Enter a valid email address'],
  ['nomineePhone', '5823014410', 'Enter a valid 10-digit mobile number'],
  ['nomineePinCode', '41104', 'Enter a valid 6-digit PIN code'],
  ['nomineeAddress', 'Pune', 'Address should be at least 5 characters'],
  ['nomineeCity', 'Pune 45', 'City should not contain special characters/numeric digits'],
  ['nomineeDateOfBirth', '2026-06-16', 'Date cannot be in future'],
  ['nomineeDateOfBirth', '2008-06-16', "Nominee's age should be more than 18 years"],
  ['nomineeDateOfBirth', '2008-06-14', undefined],
  ['nomineeDateOfBirth', '1926-06-14', "Nominee's age should be less than 100 years"],
])('%s "%s": %s', (field, value, message, others) => {
  // The dates in the table lie one day either side of this one: born on 2008-06-16 is still 17, on
  // 2008-06-14 is 18, and on 1926-06-14 is already 100.
  vi.useFakeTimers({ now: new Date('2026-06-15T12:00:00') });
  const typed = FormUpdates.start({ ...formValues(null), ...others, [field]: value });
  const rules = nomineeRules({ fullName: 'Asha Menon', pan: 'AJRPM8175L' });
  expect(validate(typed, rules).messageOf(field)).toBe(message);
});

it('takes over the fields of a newer record that the user has not changed', () => {
  const first = formValues({ nomineeName: 'Leela', nomineeCity: 'Pune' });
  const typed = { ...first, nomineeCity: 'Mumbai' };
  const newer = formValues({ nomineeName: 'Leela Vaidya', nomineeCity: 'Nashik' });
  expect(changesBy(newer, typed, first, false)).toEqual({ nomineeName: 'Leela Vaidya' });
  expect(changesBy(newer, typed, first, true)).toEqual({ nomineeName: 'Leela Vaidya', nomineeCity: 'Nashik' });
});

// The total is checked first: 50, 30 and 30 give 110, so all three slots get that message. With 0
// and 100 the total fits, and just the zero share is reported.
it.each([
  [{ 0: '60', 1: '40' }, {}],
  [{ 0: '33.3', 1: '33.3', 2: '33.4' }, {}],
  [{ 0: '0', 1: '100' }, { 0: 'Enter a valid percentage between 1 and 100' }],
  [
    { 0: '50', 1: '30', 2: '30' },
    Object.fromEntries([0, 1, 2].map((slot) => [slot, 'Total percentage must equal 100% (current: 110%)'])),
  ],
  [{ 0: '90' }, { 0: 'Total percentage must equal 100% (current: 90%)' }],
])('shares %j', (shares, problems) => {
  expect(shareProblems(shares)).toEqual(problems);
});

it('stores a new nominee once, though the answer to the first try was lost, and replaces no other one', () => {
  const stored = { nomineeName: 'Leela', nominee2Name: 'Ishaan', nominee2IdValue: 'BQTPV7306D' };
  // The ID in slot 1 was sent by this form, so the slot counts as its own. With nothing sent, the
  // search goes on to the free slot 2.
  expect(slotOfNewcomer(answer(stored), 1, ['BQTPV7306D'])).toBe(1);
  expect(slotOfNewcomer(answer(stored), 1, [])).toBe(2);
  expect(slotOfNewcomer(answer({ ...stored, nominee3Name: 'Ravi' }), 1, [])).toBeUndefined();
});

// A stored nominee without a share adds 0 to the total, so the newcomer still gets '100'.
it('gives 100% to the first nominee, and nothing to later ones', () => {
  const first = { sequenceNumber: 0, nomineeName: 'Leela' };
  expect([shareOfNewcomer([]), shareOfNewcomer([first])]).toEqual(['100', '100']);
  expect(shareOfNewcomer([{ ...first, nomineePercentageShare: '60' }])).toBe('0');
});

// An empty share counts as 0 in the total and is sent as '0'.
it('sends every share under its own name', () => {
  expect(totalShare({ 0: '', 1: '100' })).toBe(100);
  expect(sharesUpdate({ 0: '60', 2: '' })).toEqual({ nomineePercentageShare: '60', nominee3PercentageShare: '0' });
});
