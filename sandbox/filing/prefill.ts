import { PrefillImportState, PrefillViewState } from '@/filing/intermediary/enums';
import { season } from '@/filing/season';
import { type Context, signedIn } from '../domain';
import type { Person } from '../people';
import { merged, type Stored } from './merging';
import { ROUNDING, rupees, wholeSum } from './money';
import type { TaxReturn } from './records';
import { changedSalary, correctedSalary, isSameEmployer, type SalaryRecord, salaryFigures, withTotals } from './salary';
import type {
  AddressInput,
  BankAccountInput,
  Deduction80CInput,
  Deduction80DInput,
  OtherIncomeInput,
  PersonalInfoInput,
  SalaryInput,
  TaxPaymentInput,
  TdsNonSalaryInput,
} from './schema.generated';
import { AADHAAR, addressOf, EMPLOYER, genderOf, namesOf, slashDate } from './seeds';
import { withFirstName } from './singleName';
import { type Answer, startTask, type TaskRequest } from './tasks';
import { problemWith, sendCode, taxOfficeOf } from './taxOffice';
import { taxpayerOf } from './taxpayer';

const YEAR = season.financialYear;

/** The tax office's data from employers, banks and the user. */
const taxOfficeData = (person: Person) => ({
  fullName: person.fullName || null,
  pan: person.pan,
  dob: person.dateOfBirth,
  fatherName: `Mohan ${namesOf(person).lastName}`.trim(),
  address: '14, 5th Cross, Koramangala, Bengaluru 560034',
  aadhaar: `XXXX XXXX ${AADHAAR.slice(-4)}`,
  mobile: person.phone,
  salaryDetails: {
    nameOfEmployer: EMPLOYER.nameOfEmployer,
    tanOfEmployer: EMPLOYER.tanOfEmployer,
    totalGrossSalary: 1_200_000,
    profitInLieuSalary: null,
    totalExemptions10: 0,
    standardDeductions: 50_000,
    professionTax: 2500,
    taxDeducted: 150_000,
  },
  deductionsDetails: { amounts: { sec80C: 90_000, sec80DSelfInsurance: 12_000 } },
  taxPaymentDetails: [
    { challanNo: '04182', amount: 5000, date: `${YEAR}-09-14` },
    { challanNo: '11926', amount: 2500, date: `${YEAR}-12-12` },
  ],
  tdsNonSalary: [{ nameOfDeductor: 'Union Crest Bank Limited', tdsDeductedOnNonSalaryIncome: 1800 }],
  bankDetails: [
    { nameOfBank: 'HDFC BANK', accountNumber: '50100234567891' },
    { nameOfBank: 'STATE BANK OF INDIA', accountNumber: '30021456789' },
  ],
});

type TaxOfficeData = Partial<ReturnType<typeof taxOfficeData>>;

const BRANCHES: Record<string, string> = { 'HDFC BANK': 'HDFC0000001', 'STATE BANK OF INDIA': 'SBIN0000001' };

/** Fills in empty fields. What the user has typed stays. `shown` has calculated values, too, which are not stored. */
function fill<Input extends object>(
  input: `${string}Input`,
  stored: Stored<Input>,
  imported: Input,
  shown = stored,
): Stored<Input> {
  const blank = Object.entries(imported).filter(([field]) => shown[field as keyof Input] === null);
  return merged<Input>(input, stored, Object.fromEntries(blank) as Input);
}

/** Adds the records that are missing. */
function add<Record>(
  records: readonly Record[],
  imported: readonly Record[],
  isSame: (a: Record, b: Record) => boolean,
) {
  return [...records, ...imported.filter((one) => !records.some((existing) => isSame(existing, one)))];
}

type Interest = TaxReturn['otherIncome']['interestIncomeFromDepositsDetails'][number];

const isNear = (interest: Interest, amount: number): boolean => Math.abs(rupees(interest.amount) - amount) <= ROUNDING;

/** The user may write "FD at Union Crest" for interest from "Union Crest Bank Limited", or leave out the bank. */
function isSameInterest(typed: Interest, imported: Interest): boolean {
  const [bank = ''] = (imported.narration ?? '').toLowerCase().split(' bank');
  return (typed.narration ?? '').toLowerCase().includes(bank) || isNear(typed, rupees(imported.amount));
}

type Payment = TaxReturn['taxPayments'][number];

/** With a mistyped challan number, the same amount on the same day is enough. */
const isSamePayment = (a: Payment, b: Payment): boolean =>
  Number(a.challanNo) === Number(b.challanNo) || (a.date === b.date && rupees(a.amount) === rupees(b.amount));

/** The jobs at this employer, who reports one salary for all of them. */
const jobsAt = (employer: SalaryRecord, { salaries }: TaxReturn): SalaryRecord[] =>
  salaries.filter((one) => isSameEmployer(one, employer));

function addToReturn(taxReturn: TaxReturn, person: Person, data: TaxOfficeData): void {
  const { salaryDetails, deductionsDetails, taxPaymentDetails, tdsNonSalary, bankDetails } = data;
  const names = namesOf(person);
  taxReturn.person = fill<PersonalInfoInput>('PersonalInfoInput', withFirstName(taxReturn.person, names), {
    ...names,
    gender: genderOf(person),
    dateOfBirth: slashDate(person.dateOfBirth),
    fatherName: data.fatherName,
    ...(data.aadhaar && { aadhaarCardNumber: AADHAAR }),
  });
  const { flatDoorBlockNumber, areaLocality, pinCode } = taxReturn.address;
  if (data.address && !flatDoorBlockNumber && !areaLocality && !pinCode) {
    taxReturn.address = fill<AddressInput>('AddressInput', taxReturn.address, addressOf(person));
  }
  if (salaryDetails) {
    const imported: SalaryInput = {
      ...EMPLOYER,
      salaryAsPerSec17: String(salaryDetails.totalGrossSalary),
      deductionsUnder161A: String(salaryDetails.standardDeductions),
      professionalTax: String(salaryDetails.professionTax),
      tdsSalary: String(salaryDetails.taxDeducted),
    };
    const salary = changedSalary(null, imported);
    const jobs = jobsAt(salary, taxReturn);
    // One of them gets what is missing, such as the deducted tax. How the salary is split over several is unknown.
    const completed = jobs.find(({ tdsSalary }) => tdsSalary !== null) ?? jobs[0];
    const existing = taxReturn.salaries.map((one) => {
      if (one !== completed) return one;
      const found = { ...imported, salaryAsPerSec17: jobs.length > 1 ? null : correctedSalary(one, salary) };
      // If the typed parts are less than the reported total, that is filled in, so that the user is told what they lack.
      const isIncomplete = salaryFigures(one).gross < salaryDetails.totalGrossSalary;
      return fill<SalaryInput>('SalaryInput', one, found, isIncomplete ? one : withTotals(one));
    });
    taxReturn.salaries = add(existing, [salary], isSameEmployer);
  }
  if (deductionsDetails) {
    const { sec80C, sec80DSelfInsurance } = deductionsDetails.amounts;
    taxReturn.deduction80C = fill<Deduction80CInput>('Deduction80CInput', taxReturn.deduction80C, {
      sec80CDeductions: `${sec80C}`,
    });
    taxReturn.deduction80D = fill<Deduction80DInput>('Deduction80DInput', taxReturn.deduction80D, {
      medicalInsurancePremiumIndividual: `${sec80DSelfInsurance}`,
    });
  }
  const payments = (taxPaymentDetails ?? []).map(({ challanNo, amount, date }) =>
    merged<TaxPaymentInput>('TaxPaymentInput', null, {
      challanNo,
      amount: String(amount),
      date: slashDate(date),
      bsrCode: '0510308',
    }),
  );
  taxReturn.taxPayments = add(taxReturn.taxPayments, payments, isSamePayment);
  const deducted = (tdsNonSalary ?? []).map(({ nameOfDeductor, tdsDeductedOnNonSalaryIncome: amount }) =>
    merged<TdsNonSalaryInput>('TdsNonSalaryInput', null, {
      tanOfDeductor: 'PNEU07738G',
      nameOfThePersonWhoDeductedTax: nameOfDeductor,
      amountDeducted: String(amount),
      taxAmountCreditedToCurrentYear: String(amount),
      amountPaid: String(amount * 10),
      typeOfIncome: 'OTHER_SOURCES',
      deductedYear: YEAR,
    }),
  );
  // Tax that the user has typed without the TAN is recognised by its amount, and gets the TAN.
  const typedTds = taxReturn.otherTds.map((one) => {
    const tax = rupees(one.amountDeducted ?? one.taxAmountCreditedToCurrentYear);
    const same = deducted.find(({ amountDeducted }) => rupees(amountDeducted) === tax);
    return same && !one.tanOfDeductor ? fill<TdsNonSalaryInput>('TdsNonSalaryInput', one, same) : one;
  });
  taxReturn.otherTds = add(typedTds, deducted, (a, b) => a.tanOfDeductor === b.tanOfDeductor);
  // The tax that a bank has deducted must come with the interest that it belongs to.
  const interest = deducted.map(({ nameOfThePersonWhoDeductedTax: narration, amountPaid: amount }) => ({
    narration,
    amount,
  }));
  const typed = taxReturn.otherIncome.interestIncomeFromDepositsDetails;
  const missing = interest.filter(({ amount }) => !typed.some((one) => isNear(one, rupees(amount))));
  // A passbook shows what is left after the tax of 10 %, but the whole interest is taxed.
  const deposits = typed.map((one) => {
    const whole = missing.find(({ amount }) => isNear(one, rupees(amount) * 0.9));
    return whole ? { ...one, amount: whole.amount } : one;
  });
  taxReturn.otherIncome = merged<OtherIncomeInput>('OtherIncomeInput', taxReturn.otherIncome, {
    interestIncomeFromDepositsDetails: add(deposits, interest, isSameInterest),
  });
  const banks = (bankDetails ?? []).map(({ nameOfBank, accountNumber }) =>
    merged<BankAccountInput>('BankAccountInput', null, {
      accountType: 'SAVINGS',
      nameOfBank,
      accountNumber,
      iFSCCode: BRANCHES[nameOfBank],
    }),
  );
  taxReturn.banks = add(taxReturn.banks, banks, (a, b) => a.accountNumber === b.accountNumber);
}

/** The employer's figures as they are in the return after the import. */
function salaryAsInReturn(imported: NonNullable<TaxOfficeData['salaryDetails']>, taxReturn: TaxReturn) {
  const { nameOfEmployer, tanOfEmployer, totalGrossSalary } = imported;
  const employer = changedSalary(null, { nameOfEmployer, tanOfEmployer, salaryAsPerSec17: String(totalGrossSalary) });
  const jobs = jobsAt(employer, taxReturn).map(withTotals);
  if (jobs.length === 0) return imported;
  const sumOf = (field: 'salaryAsPerSec17' | 'professionalTax' | 'tdsSalary') =>
    wholeSum(jobs.map((job) => rupees(job[field])));
  return {
    ...imported,
    nameOfEmployer: jobs[0]?.nameOfEmployer ?? imported.nameOfEmployer,
    totalGrossSalary: sumOf('salaryAsPerSec17'),
    professionTax: sumOf('professionalTax'),
    taxDeducted: sumOf('tdsSalary'),
  };
}

/** The imported data as they are in the return now. Where the user had typed something else, that is shown. */
function asInReturn(data: TaxOfficeData, taxReturn: TaxReturn): TaxOfficeData {
  const { person, address, deduction80C, deduction80D } = taxReturn;
  const words = (separator: string, ...parts: (string | null)[]) => parts.filter(Boolean).join(separator);
  const { flatDoorBlockNumber, roadStreetPostOffice, areaLocality, townCityDistrict, pinCode } = address;
  const town = words(' ', townCityDistrict, pinCode);
  const amounts = {
    sec80C: rupees(deduction80C?.sec80CDeductions),
    sec80DSelfInsurance: rupees(deduction80D?.medicalInsurancePremiumIndividual),
  };
  return {
    ...data,
    ...(data.fullName && { fullName: words(' ', person.firstName, person.middleName, person.lastName) }),
    ...(data.fatherName && { fatherName: person.fatherName ?? '' }),
    ...(data.address && { address: words(', ', flatDoorBlockNumber, roadStreetPostOffice, areaLocality, town) }),
    ...(data.mobile && { mobile: address.mobile }),
    ...(data.salaryDetails && { salaryDetails: salaryAsInReturn(data.salaryDetails, taxReturn) }),
    ...(data.deductionsDetails && { deductionsDetails: { amounts } }),
  };
}

/** The taxpayer's details. Where the account has none, those in the return are used. */
function taxpayerIn({ person: typed }: TaxReturn, existing: Person): Person {
  const names = [typed.firstName, typed.middleName, typed.lastName].filter((name) => name !== null);
  return {
    ...existing,
    fullName: existing.fullName || names.join(' '),
    pan: existing.pan ?? typed.pan,
    dateOfBirth: existing.dateOfBirth ?? typed.dateOfBirth?.split('/').reverse().join('-') ?? null,
  };
}

const leaves = (value: unknown): number =>
  typeof value === 'object' && value !== null
    ? Object.values(value).reduce((total: number, part) => total + leaves(part), 0)
    : Number(value !== null);

function importData(taxReturn: TaxReturn, context: Context): Answer {
  const person = signedIn(context);
  const { importOutcome, lacks } = taxOfficeOf(person, context.world);
  const taxpayer = taxpayerIn(taxReturn, taxpayerOf(person, context.world));
  const isOther = taxpayer.pan !== null && taxReturn.person.pan !== taxpayer.pan;
  const outcome = isOther ? 'PanMismatch' : (importOutcome ?? 'ImportedSuccessfully');
  const status = PrefillImportState[outcome as keyof typeof PrefillImportState];
  if (status !== PrefillImportState.ImportedSuccessfully) {
    return { status, importedResultsVontra: { status: 'The data could not be imported.' } };
  }
  const all = Object.entries(taxOfficeData(taxpayer)).filter(([section]) => !lacks.includes(section));
  const data: TaxOfficeData = Object.fromEntries(all);
  addToReturn(taxReturn, taxpayer, data);
  taxReturn.hasBegun = true;
  taxReturn.prefilledFields = leaves(data);
  return { status, importedResultsVontra: asInReturn(data, taxReturn) };
}

function answerTo(taxReturn: TaxReturn, context: Context, body: Answer): Answer {
  const person = signedIn(context);
  const failed = (errorType: string, errorMessage: string) => ({
    currentState: PrefillViewState.DataImportFailed,
    errorType,
    errorMessage,
  });
  if (!taxReturn.isClientOfIntermediary) return failed('NotAClient', 'Link your PAN first.');
  if (body.CurrentState === PrefillViewState.NotInit) {
    sendCode('prefill', person, context.world);
    return { currentState: PrefillViewState.OtpSentForPrefill };
  }
  const problem = problemWith('prefill', body.MobileOtp, person, context.world);
  if (problem) return failed(problem.code, problem.desc);
  return { currentState: PrefillViewState.DataImported, prefilledResult: importData(taxReturn, context) };
}

const STEP = 2;

export const prefill = (taxReturn: TaxReturn, context: Context, { body }: TaskRequest): Answer =>
  startTask(context, answerTo(taxReturn, context, body), { step: STEP }, { step: STEP });
