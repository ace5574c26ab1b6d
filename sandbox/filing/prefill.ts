import { PrefillImportState, PrefillViewState } from '@/filing/intermediary/enums';
import { season } from '@/filing/season';
import { type Context, signedIn } from '../domain';
import { type Person, papersOf } from '../people';
import { merged } from './merging';
import { rupees, wholeSum } from './money';
import type { TaxReturn } from './records';
import { addReported, fill } from './reported';
import { addSalary, jobsAt, withTotals } from './salary';
import type { PersonalInfoInput } from './schema.generated';
import { addressOf, banksOf, EMPLOYER, fatherOf, genderOf, namesOf, slashDate } from './seeds';
import { withFirstName } from './singleName';
import { type Answer, startTask, type TaskRequest } from './tasks';
import { problemWith, sendCode, taxOfficeOf } from './taxOffice';
import { BSR_CODE } from './taxPayment';
import { taxpayerOf } from './taxpayer';

const YEAR = season.financialYear;

/** The tax office's data from employers, banks and the user. */
const taxOfficeData = (person: Person, bankDetails: ReturnType<typeof banksOf>) => ({
  fullName: person.fullName || null,
  pan: person.pan,
  dob: person.dateOfBirth,
  fatherName: fatherOf(person),
  address: `${papersOf(person).address}, Bengaluru 560034`,
  aadhaar: `XXXX XXXX ${papersOf(person).aadhaar.slice(-4)}`,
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
  bankDetails,
});

type TaxOfficeData = Partial<ReturnType<typeof taxOfficeData>>;

function addToReturn(taxReturn: TaxReturn, person: Person, data: TaxOfficeData): void {
  const { salaryDetails, deductionsDetails, taxPaymentDetails = [], tdsNonSalary = [], bankDetails = [] } = data;
  const names = namesOf(person);
  taxReturn.person = withFirstName(taxReturn.person, names);
  const known = {
    ...names,
    gender: genderOf(person),
    dateOfBirth: slashDate(person.dateOfBirth),
    fatherName: data.fatherName,
    ...(data.aadhaar && { aadhaarCardNumber: papersOf(person).aadhaar }),
  };
  fill(taxReturn.person, merged<PersonalInfoInput>('PersonalInfoInput', null, known));
  const { flatDoorBlockNumber, areaLocality, pinCode } = taxReturn.address;
  if (data.address && !flatDoorBlockNumber && !areaLocality && !pinCode) fill(taxReturn.address, addressOf(person));
  if (salaryDetails) {
    addSalary(taxReturn.salaries, {
      ...EMPLOYER,
      salaryAsPerSec17: `${salaryDetails.totalGrossSalary}`,
      deductionsUnder161A: `${salaryDetails.standardDeductions}`,
      professionalTax: `${salaryDetails.professionTax}`,
      tdsSalary: `${salaryDetails.taxDeducted}`,
    });
  }
  if (deductionsDetails) {
    const { sec80C, sec80DSelfInsurance } = deductionsDetails.amounts;
    fill(taxReturn.deduction80C, { sec80CDeductions: `${sec80C}` });
    fill(taxReturn.deduction80D, { medicalInsurancePremiumIndividual: `${sec80DSelfInsurance}` });
  }
  for (const { challanNo, amount, date } of taxPaymentDetails) {
    const payment = { challanNo, amount: `${amount}`, date: slashDate(date), bsrCode: BSR_CODE };
    addReported(taxReturn.taxPayments, payment, { id: 'challanNo', amounts: ['amount'] });
  }
  for (const { nameOfDeductor, tdsDeductedOnNonSalaryIncome: tax } of tdsNonSalary) {
    // Banks deduct 10 %.
    const interest = `${tax * 10}`;
    const deducted: TaxReturn['otherTds'][number] = {
      tanOfDeductor: 'PNEU07738G',
      nameOfThePersonWhoDeductedTax: nameOfDeductor,
      amountDeducted: `${tax}`,
      taxAmountCreditedToCurrentYear: `${tax}`,
      amountPaid: interest,
      typeOfIncome: 'OTHER_SOURCES',
      deductedYear: YEAR,
    };
    addReported(taxReturn.otherTds, deducted, {
      id: 'tanOfDeductor',
      name: 'nameOfThePersonWhoDeductedTax',
      amounts: ['amountDeducted', 'taxAmountCreditedToCurrentYear', 'amountPaid'],
    });
    const deposit = { narration: nameOfDeductor, amount: interest };
    const deposits = taxReturn.otherIncome.interestIncomeFromDepositsDetails;
    addReported(deposits, deposit, { name: 'narration', amounts: ['amount'] });
  }
  for (const bank of bankDetails) {
    const account = { accountType: 'SAVINGS', ...bank } as const;
    addReported(taxReturn.banks, account, { id: 'accountNumber', name: 'nameOfBank' });
  }
}

/** The employer's figures as they are in the return after the import. */
function salaryAsInReturn(reported: NonNullable<TaxOfficeData['salaryDetails']>, { salaries }: TaxReturn) {
  const jobs = jobsAt(reported, salaries).map(withTotals);
  const sumOf = (field: 'salaryAsPerSec17' | 'professionalTax' | 'tdsSalary') =>
    wholeSum(jobs.map((job) => rupees(job[field])));
  return {
    ...reported,
    nameOfEmployer: jobs[0]?.nameOfEmployer ?? reported.nameOfEmployer,
    totalGrossSalary: sumOf('salaryAsPerSec17'),
    professionTax: sumOf('professionalTax'),
    taxDeducted: sumOf('tdsSalary'),
  };
}

/** The imported data. Details, salary and deductions are shown as they are in the return, where the user's own stay. */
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
  const all = Object.entries(taxOfficeData(taxpayer, banksOf(person, context.world))).filter(
    ([section]) => !lacks.includes(section),
  );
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
