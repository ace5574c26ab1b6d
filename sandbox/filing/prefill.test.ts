import { expect, it } from 'vitest';
import { PrefillViewState } from '@/filing/intermediary/enums';
import { day } from '../days';
import { PEOPLE, type Person } from '../people';
import { World } from '../world';
import { merged } from './merging';
import { prefill } from './prefill';
import { newReturn, type TaxReturn } from './records';
import { changedSalary, salaryFigures } from './salary';
import type {
  AddressInput,
  BankAccountInput,
  PersonalInfoInput,
  SalaryInput,
  TaxPaymentInput,
  TdsNonSalaryInput,
} from './schema.generated';
import { withLastName } from './singleName';
import { resultOf } from './tasks';
import { validationOf } from './validation';

function imported(...args: Parameters<typeof importing>): TaxReturn {
  return importing(...args).taxReturn;
}

function importing(person: Person, typed: PersonalInfoInput, more: Partial<TaxReturn> = {}) {
  const world = new World();
  world.addPerson(person);
  const taxReturn = {
    ...newReturn(),
    isClientOfIntermediary: true,
    person: merged<PersonalInfoInput>('PersonalInfoInput', null, typed),
    ...more,
  };
  const context = { world, person, sid: null, origin: '' };
  const ask = (body: Record<string, unknown>) => prefill(taxReturn, context, { query: new URLSearchParams(), body });
  ask({ CurrentState: PrefillViewState.NotInit });
  const { identifier } = ask({ CurrentState: PrefillViewState.OtpSentForPrefill, MobileOtp: world.sent.at(-1)?.code });
  expect(taxReturn.banks).toHaveLength(2);
  const query = new URLSearchParams({ identifier: String(identifier), step: '2' });
  // The first response says that the import is still running.
  resultOf(context, query);
  return { taxReturn, answer: resultOf(context, query) };
}

const messagesOf = (taxReturn: TaxReturn) => Object.values(validationOf(taxReturn, day(2023, 7, 20)).validationResult);

const NINA = { ...PEOPLE[0]!, key: 'somebody' };
const NEWCOMER = { ...NINA, fullName: '', gender: null, dateOfBirth: null, pan: null };

it('keeps what the user typed, and does not invent missing details', () => {
  const typed = { firstName: 'Ravi', lastName: 'Iyer', dateOfBirth: '05/06/2001', pan: 'AAAPI1234K' };
  expect(imported(NEWCOMER, typed).person).toMatchObject({ ...typed, gender: null, fatherName: 'Thomas Iyer' });
  expect(imported(NINA, { firstName: 'Neena', pan: NINA.pan }).person).toMatchObject({
    ...{ firstName: 'Neena', lastName: 'Fernandes', gender: 'FEMALE', dateOfBirth: '17/04/1999' },
  });
});

it.each<[typed: PersonalInfoInput, existing: string, firstName: string | null, lastName: string]>([
  [{ firstName: 'Neena' }, 'Nina Fernandes', 'Neena', 'Fernandes'],
  [{ lastName: 'fernandes' }, 'Nina Fernandes', 'Nina', 'fernandes'],
  [{ middleName: 'Nina' }, 'Nina', null, 'Nina'],
  [{}, 'Nina', null, 'Nina'],
])('completes a name of which the user typed one part: %j for %s', (typed, fullName, firstName, lastName) => {
  const person = withLastName(merged<PersonalInfoInput>('PersonalInfoInput', null, { ...typed, pan: NINA.pan }));
  expect(imported({ ...NINA, fullName }, person).person).toMatchObject({ firstName, middleName: null, lastName });
});

it('adds the imported employer unless the user has typed it', () => {
  const salary = (nameOfEmployer: string) => changedSalary(null, { nameOfEmployer, salaryAsPerSec17: '500000' });
  const salariesAfter = (...names: string[]) =>
    imported(NINA, { pan: NINA.pan }, { salaries: names.map(salary) }).salaries.map((one) => one.salaryAsPerSec17);
  expect(salariesAfter('Lotus Mills')).toEqual(['500000', '1200000']);
  expect(salariesAfter('Infinia Systems')).toEqual(['500000']);
  // Fields that the user left empty are filled in, such as the deducted tax.
  const [existing] = imported(NINA, { pan: NINA.pan }, { salaries: [salary('Infinia Systems')] }).salaries;
  expect(existing).toMatchObject({ nameOfEmployer: 'Infinia Systems', tdsSalary: '150000' });
  // The user has only chosen the type.
  const begun = { employerCategory: 'CENTRAL_GOVERNMENT' } as const;
  expect(imported(NINA, { pan: NINA.pan }, { salaries: [changedSalary(null, begun)] }).salaries).toMatchObject([begun]);
});

it.each<[typed: string, amount: string, brought: string[]]>([
  ['Lotus Bank', '25000', ['18000']],
  ['Union Crest Bank', '18500', []],
  // Without the bank's name, the user sees both, and deletes one.
  ['My deposit', '18000', ['18000']],
  // The bank's tax of ₹ 1,800 is rounded, and so is the interest that follows from it.
  ['Union Crest', '17996', []],
])('adds imported interest unless the user has typed it: %s', (narration, amount, brought) => {
  const interestIncomeFromDepositsDetails = [{ narration, amount }];
  const otherIncome = { ...newReturn().otherIncome, interestIncomeFromDepositsDetails };
  const taxReturn = imported(NINA, { pan: NINA.pan }, { otherIncome });
  const rows = taxReturn.otherIncome.interestIncomeFromDepositsDetails;
  expect(rows.map((row) => row.amount)).toEqual([amount, ...brought]);
  const { sectionValidity } = validationOf(taxReturn, day(2023, 7, 20));
  expect(sectionValidity.find(({ item }) => item.endsWith('tdsNonSalarySection'))?.isValid).toBe(true);
});

it('adds no total to the typed parts of a salary, so that they can be corrected', () => {
  const parts = { basicSalary: '900000', hraAllowance: '300000', hRAExemptionUnder10: '90000' };
  const typed = changedSalary(null, { nameOfEmployer: 'Infinia Systems', ...parts });
  const [salary] = imported(NINA, { pan: NINA.pan }, { salaries: [typed] }).salaries;
  const corrected = changedSalary(salary!, { hraAllowance: null, hRAExemptionUnder10: null });
  expect(salaryFigures(corrected)).toMatchObject({ gross: 900_000, exemptions: 0 });
});

it('says what is missing if only the basic salary and a perquisite are typed', () => {
  const parts = { basicSalary: '480000', valueOfPerqsBreakup: [{ description: 'Car', amount: '120000' }] };
  const typed = changedSalary(null, { nameOfEmployer: 'Infinia Systems', ...parts });
  const taxReturn = imported(NINA, { pan: NINA.pan }, { salaries: [typed], hasBegun: true });
  expect(messagesOf(taxReturn)).toContain('The parts lack ₹ 7,20,000 of this total. Please add the rest');
});

it.each<[typed: SalaryInput[], completed: string[]]>([
  [
    [{ salaryAsPerSec17: '400000' }, { salaryAsPerSec17: '800000' }],
    ['400000 null', '800000 150000'],
  ],
  [
    [{ basicSalary: '600000' }, { basicSalary: '600000' }],
    ['null 150000', 'null null'],
  ],
  [
    [{ salaryAsPerSec17: '900000', tdsSalary: '110000' }, {}],
    ['900000 110000', '300000 40000'],
  ],
  [
    [{ tdsSalary: '80000' }, { tdsSalary: '80000' }],
    ['1200000 80000', 'null 80000'],
  ],
])('adds what is missing to the largest of several jobs at one employer that lacks it: %j', (typed, completed) => {
  const jobs = typed.map((job) => changedSalary(null, { nameOfEmployer: 'Infinia Systems', ...job }));
  const { salaries } = imported(NINA, { pan: NINA.pan }, { salaries: jobs });
  expect(salaries.map(({ salaryAsPerSec17, tdsSalary }) => `${salaryAsPerSec17} ${tdsSalary}`)).toEqual(completed);
});

it('fills in what is blank of typed records, and keeps the rest', () => {
  const deposits = [
    { narration: 'Union Crest', amount: null },
    { narration: 'Union Crest Bank', amount: '17000' },
    { narration: 'Union Crest', amount: null },
  ];
  const payment = { challanNo: '4182', amount: '4999' };
  const taxes = ['1100', null].map((amountDeducted) => ({
    nameOfThePersonWhoDeductedTax: 'Union Crest',
    amountDeducted,
  }));
  const taxReturn = imported(
    NINA,
    { pan: NINA.pan },
    {
      otherIncome: { ...newReturn().otherIncome, interestIncomeFromDepositsDetails: deposits },
      taxPayments: [merged<TaxPaymentInput>('TaxPaymentInput', null, payment)],
      otherTds: taxes.map((tax) => merged<TdsNonSalaryInput>('TdsNonSalaryInput', null, tax)),
      banks: [merged<BankAccountInput>('BankAccountInput', null, { nameOfBank: 'HDFC Bank' })],
    },
  );
  expect(taxReturn).toMatchObject({
    otherIncome: { interestIncomeFromDepositsDetails: [{ amount: '1000' }, { amount: '17000' }, { amount: null }] },
    taxPayments: [{ ...payment, date: '14/09/2022' }, { challanNo: '11926' }],
    otherTds: [
      { tanOfDeductor: 'PNEU07738G', amountDeducted: '1100', amountPaid: '18000' },
      { tanOfDeductor: 'PNEU07738G', amountDeducted: '700', amountPaid: null },
    ],
    banks: [{ nameOfBank: 'HDFC Bank', accountNumber: '50100123000011' }, { nameOfBank: 'STATE BANK OF INDIA' }],
  });
});

it('adds a second office of the employer, and a payment on another day', () => {
  const office = { nameOfEmployer: 'Infinia Systems', tanOfEmployer: 'HYDI01234A', salaryAsPerSec17: '1150000' };
  const payment = { challanNo: '04128', amount: '5000', date: '15/09/2022' };
  const { salaries, taxPayments } = imported(
    NINA,
    { pan: NINA.pan },
    {
      salaries: [changedSalary(null, office)],
      taxPayments: [merged<TaxPaymentInput>('TaxPaymentInput', null, payment)],
    },
  );
  expect([salaries.length, taxPayments.length]).toEqual([2, 3]);
});

it('shows the typed address as the result, not the one of the tax office', () => {
  const address = merged<AddressInput>('AddressInput', null, {
    ...{ flatDoorBlockNumber: '7', areaLocality: 'Fort', pinCode: '400001', townCityDistrict: 'Mumbai' },
  });
  const result = JSON.stringify(importing(NINA, { pan: NINA.pan }, { address }).answer);
  expect(result).toContain('7, Fort, Mumbai 400001');
  expect(result).not.toContain('Koramangala');
});

it.each(['salaryAsPerSec17', 'basicSalary'])('shows a typed salary as the result: %s', (field) => {
  const salary = changedSalary(null, { nameOfEmployer: 'Infinia Systems', [field]: '1260000' });
  const result = JSON.stringify(importing(NINA, { pan: NINA.pan }, { salaries: [salary] }).answer);
  expect(result).toContain('"totalGrossSalary":1260000');
  expect(result).toContain('"taxDeducted":150000');
});
