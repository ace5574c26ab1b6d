import { type Day, day } from '../days';
import { isOfYear, parseSlashDay, spanOf } from './dates';
import { lacksParentsAge } from './deductions';
import { rupees, wholeSum } from './money';
import { otherIncomeFigures } from './otherIncome';
import { enteredSales, type TaxReturn } from './records';
import { jobsAt, partsOf, type SalaryRecord, salaryFigures, type Total, withTotals } from './salary';
import { PAN, panProblem, saleProblems } from './saleProblems';
import { formOf } from './summary';

const ENTITY = 'user.baseEntity';
const RECORD = `${ENTITY}.baseTaxRecord`;
const PERSONAL = `${RECORD}.individualTaxRecord`;
const GAINS = `${RECORD}.capitalGainSection`;

const TAN = /^[A-Z]{4}\d{5}[A-Z]$/;
/** Buyers and tenants deduct tax without a TAN: their certificates name their PAN. */
const TAN_OR_PAN = new RegExp(`${TAN.source}|${PAN.source}`);
const IFSC = /^[A-Z]{4}0[A-Z\d]{6}$/;
const LARGEST_PROFESSIONAL_TAX = 2_500;

/** Error messages by the key of the field; null for a correct field. */
type Problems = Record<string, string | null>;

const needed = (value: unknown, message: string) => (value === null ? message : null);
const fits = (text: string | null, form: RegExp, message: string) => (form.test(text ?? '') ? null : message);
const dated = (text: string | null, message: string) => (parseSlashDay(text) === null ? message : null);
const inRupees = (amount: number) => `₹ ${amount.toLocaleString('en-IN')}`;
const positive = (text: string | null, message: string) => (rupees(text) > 0 ? null : message);

function person({ person }: TaxReturn): Problems {
  return {
    // A single name is stored as the last name.
    firstName: needed(person.firstName ?? person.lastName, 'Enter your first name'),
    lastName: needed(person.lastName, 'Enter your last name'),
    dateofBirth: dated(person.dateOfBirth, 'Enter your date of birth'),
    pan: fits(person.pan, PAN, 'Enter a valid PAN'),
    fatherName: needed(person.fatherName, "Enter your father's name"),
  };
}

const postalCode = (address: Pick<TaxReturn['address'], 'country' | 'pinCode'> | null) =>
  (address?.country ?? 'INDIA') === 'INDIA'
    ? fits(address?.pinCode ?? null, /^\d{6}$/, 'Enter a PIN code of six digits')
    : needed(address?.pinCode ?? null, 'Enter the postal code, or 0 if there is none');

function address({ address }: TaxReturn): Problems {
  return {
    flatDoorBlockNumber: needed(address.flatDoorBlockNumber, 'Enter your flat or door number'),
    areaLocality: needed(address.areaLocality, 'Enter your area or locality'),
    pinCodeOrZipCode: postalCode(address),
    townCityDistrict: needed(address.townCityDistrict, 'Enter your town or city'),
    stateInIndia: needed(address.stateInIndia, 'Choose your state'),
    country: needed(address.country, 'Choose your country'),
    mobile: fits(address.mobile, /^\d{10}$/, 'Enter a mobile number of ten digits'),
    email: fits(address.email, /^\S+@\S+\.\S+$/, 'Enter a valid e-mail address'),
  };
}

/** The error message for a total that differs from the sum of its parts. */
function partsProblem(salary: SalaryRecord, total: Total): string | null {
  const parts = partsOf(salary)[total];
  const lacking = Math.round(rupees(withTotals(salary)[total])) - parts;
  if (parts === 0 || lacking === 0) return null;
  const difference = inRupees(Math.abs(lacking));
  return lacking > 0
    ? `The parts lack ${difference} of this total. Please add the rest`
    : `The parts come to ${difference} more than this total. Please correct either`;
}

/** The form shows it at the tax, since the field of the TAN has no messages. */
const tanProblem = ({ tdsSalary, tanOfEmployer }: SalaryRecord) =>
  rupees(tdsSalary) > 0 ? fits(tanOfEmployer, TAN, 'Enter a valid TAN of the employer who deducted this tax') : null;

function salaries(taxReturn: TaxReturn): Problems[] {
  const asksForAddress = formOf(taxReturn) !== 'ITR1';
  return taxReturn.salaries.map((salary) => {
    const { gross, exemptions, pensionAbroad } = salaryFigures(salary);
    const unlike = (total: Total) => partsProblem(salary, total);
    const place = salary.employerAddress;
    return {
      'employer.name': needed(salary.nameOfEmployer, "Enter your employer's name"),
      'employer.employerCategory': needed(salary.employerCategory, 'Choose the type of your employer'),
      ...(asksForAddress && {
        'employer.addressForEmployer.pincode': fits(place?.pincode ?? null, /^\d{6}$/, 'Enter a valid PIN code'),
        'employer.addressForEmployer.fullAddressInformation': needed(
          place?.fullAddressInformation ?? null,
          "Enter your employer's address",
        ),
        'employer.addressForEmployer.cityOrTownOrDistrictField': needed(
          place?.cityOrTownOrDistrictField ?? null,
          'Enter the town or city',
        ),
        'employer.addressForEmployer.stateInIndia': needed(place?.stateInIndia ?? null, 'Choose the state'),
      }),
      TotalGrossSalaryAsPerSec17: gross > 0 ? unlike('salaryAsPerSec17') : 'Enter your salary',
      valueOfPerqs: unlike('valueOfPerqs'),
      profitsInLieuOfSal: unlike('profitsInLieuOfSal'),
      IncomeOther89ANotified: unlike('retirementBenefit89A'),
      NonGranularExemptionSection10:
        exemptions > gross ? "It can't be more than the salary" : unlike('totalExemptAllowancesUnder10'),
      ReliefClaimedUs89A:
        rupees(salary.reliefClaimUs89A) > pensionAbroad ? "It can't be more than the income from such accounts" : null,
      TaxOnEmployment: rupees(salary.professionalTax) > LARGEST_PROFESSIONAL_TAX ? 'It can be at most ₹ 2,500' : null,
      tdsSalary: rupees(salary.tdsSalary) > gross ? "It can't be more than the salary" : tanProblem(salary),
    };
  });
}

function otherIncome({ otherIncome, financialYear }: TaxReturn): Problems {
  const ofYear = (date: string | null) =>
    isOfYear(date, financialYear) ? null : `This return is for dividends from ${spanOf(financialYear)}`;
  const undated = (list: string, rows: readonly { date: string | null }[]) =>
    rows.map(({ date }, index) => [
      `exemptIncome.${list}.${index}.date`,
      dated(date, 'Enter the date of receipt') ?? ofYear(date),
    ]);
  const fund = otherIncome.interestIncomeFromPf;
  return {
    'incomeFromOtherSources.interestIncomeFromPf.type':
      rupees(fund?.interest) > 0 ? needed(fund?.type ?? null, 'Choose the type of interest') : null,
    ...Object.fromEntries([
      ...undated('dividendDomesticCompany', otherIncome.dividendDomesticCompanyDetails),
      ...undated('dividendIncome', otherIncome.dividendMutualFundDetails),
    ]),
  };
}

/** The form shows it at the rent, since its tenants have no messages. */
function tenantProblem({ tenant }: TaxReturn['houses'][number]): string | null {
  const wrong = tenant.find(({ pan }) => panProblem(pan));
  return wrong ? `The PAN ${wrong.pan} of your tenant is not valid. Please correct it` : null;
}

function houses({ houses }: TaxReturn): Problems[] {
  return houses.map((house) => ({
    houseOccupanyType: needed(house.houseOccupanyType, 'Choose the type'),
    annualRentRented:
      house.houseOccupanyType === 'RENTED'
        ? (positive(house.annualRent, 'Enter the rent that you received') ?? tenantProblem(house))
        : null,
    financialYearOfCompletion:
      rupees(house.totalInterestPaidDuringPreConstruction) > 0
        ? needed(house.financialYearOfCompletion, 'Choose the year before the house was completed')
        : null,
    'address.flatDoorBlockNumber': needed(house.address?.flatDoorBlockNumber ?? null, 'Enter the door number'),
    'address.areaLocality': needed(house.address?.areaLocality ?? null, 'Enter the area or locality'),
    'address.pinCodeOrZipCode': postalCode(house.address),
    'address.townCityDistrict': needed(house.address?.townCityDistrict ?? null, 'Enter the town or city'),
  }));
}

const NO_LOAN = 'No house in your return has interest on this loan. Enter it there, or erase this deduction';

function deductions(taxReturn: TaxReturn): Problems {
  const { sec80EE, sec80EEA } = taxReturn.individualDeductions;
  const hasLoan = taxReturn.houses.some(
    (house) => rupees(house.interestPaidForFinancialYear) + rupees(house.totalInterestPaidDuringPreConstruction) > 0,
  );
  const loanProblem = (deduction: string | null) => (rupees(deduction) > 0 && !hasLoan ? NO_LOAN : null);
  const isDouble = rupees(sec80EE) > 0 && rupees(sec80EEA) > 0;
  return {
    'deduction80D.parentAgeGroup': lacksParentsAge(taxReturn)
      ? 'Choose the age of your parents: from 60 on, more of their premium counts'
      : null,
    deductionsForIndividual: loanProblem(sec80EE) ?? loanProblem(sec80EEA),
    'deductionsForIndividual.deductionUS80EE': loanProblem(sec80EE),
    'deductionsForIndividual.deductionUS80EEA':
      loanProblem(sec80EEA) ?? (isDouble ? 'Section 80EE excludes this deduction' : null),
  };
}

function donations({ donations }: TaxReturn): Problems[] {
  return donations.map((donation) => ({
    doneeName: needed(donation.doneeName, 'Enter the name of the donee'),
    doneePAN: fits(donation.doneePAN, PAN, 'Enter a valid PAN'),
    userInputCashDonation:
      rupees(donation.userInputCashDonation) + rupees(donation.userInputNonCashDonation) > 0
        ? null
        : 'Enter what you donated',
    limitOnDeduction: needed(donation.limitOnDeduction, 'Choose the limit'),
    percentageOfNetQualifyingAmount: needed(donation.percentageOfNetQualifyingAmount, 'Choose the percentage'),
    'doneeAddress.pincode': fits(donation.address?.pinCode ?? null, /^\d{6}$/, 'Enter a PIN code of six digits'),
    'doneeAddress.fullAddressInformation': needed(donation.address?.areaLocality ?? null, 'Enter the address'),
    'doneeAddress.cityOrTownOrDistrictField': needed(donation.address?.townCityDistrict ?? null, 'Enter the town'),
    'doneeAddress.stateInIndia': needed(donation.address?.stateInIndia ?? null, 'Choose the state'),
  }));
}

function identity({ person: { aadhaarCardNumber, enrollmentNumber }, banks }: TaxReturn): Problems {
  const isKnown = enrollmentNumber !== null && aadhaarCardNumber === null;
  return {
    aadhaarCardNumber: isKnown ? null : fits(aadhaarCardNumber, /^\d{12}$/, 'Enter an Aadhaar number of twelve digits'),
    aadhaarEnrollmentNumber: isKnown ? fits(enrollmentNumber, /^\d{28}$/, 'Enter all 28 digits') : null,
    count: banks.length > 0 ? null : 'Add a bank account',
  };
}

function banks({ banks }: TaxReturn): Problems[] {
  return banks.map((account) => ({
    accountType: needed(account.accountType, 'Choose the type of the account'),
    accountNumber: fits(account.accountNumber, /^\w{6,20}$/, 'Enter a valid account number'),
    IFSCCode: fits(account.iFSCCode, IFSC, 'Enter a valid IFSC code'),
    nameOfBank: needed(account.nameOfBank, 'Enter the name of the bank'),
  }));
}

function paidOn(date: string | null, financialYear: number, today: Day): string | null {
  const paid = parseSlashDay(date);
  if (paid === null) return 'Enter the date of payment';
  if (paid < day(financialYear, 4, 1)) return `This return is for tax that was paid from 1 April ${financialYear} on`;
  return paid > today ? 'This day is still to come' : null;
}

type TaxPayment = TaxReturn['taxPayments'][number];

/** Banks number their challans from 1 each day. */
const isSameChallan = (a: TaxPayment, b: TaxPayment) =>
  a.bsrCode === b.bsrCode && a.date === b.date && Number(a.challanNo) === Number(b.challanNo);

function taxPayments({ taxPayments, financialYear }: TaxReturn, today: Day): Problems[] {
  return taxPayments.map((payment, index) => ({
    amount: positive(payment.amount, 'Enter the amount that you paid'),
    date: paidOn(payment.date, financialYear, today),
    BSR_Code: fits(payment.bsrCode, /^\d{7}$/, 'Enter a BSR code of seven digits'),
    challanNo:
      fits(payment.challanNo, /^\d{1,5}$/, 'Enter a serial number of up to five digits') ??
      (taxPayments.slice(0, index).some((earlier) => isSameChallan(earlier, payment))
        ? 'This payment is already in your return'
        : null),
  }));
}

type Tds = TaxReturn['otherTds'][number];

/** Tax deducted by an employer is part of the salary. */
function isWithSalary(tds: Tds, { salaries }: TaxReturn): boolean {
  const employer = { tanOfEmployer: tds.tanOfDeductor, nameOfEmployer: tds.nameOfThePersonWhoDeductedTax };
  return tds.typeOfIncome === 'SALARY' && jobsAt(employer, salaries).some(({ tdsSalary }) => rupees(tdsSalary) > 0);
}

/** What a return must contain if tax was deducted from it. */
const INCOMES: Partial<Record<string, [name: string, isIn: (taxReturn: TaxReturn) => boolean]>> = {
  SALARY: ['salary', ({ salaries }) => salaries.length > 0],
  HOUSE_PROPERTY: ['rented house', ({ houses }) => houses.some((house) => house.houseOccupanyType === 'RENTED')],
  CAPITAL_GAIN: ['sale', (taxReturn) => enteredSales(taxReturn).length > 0],
  OTHER_SOURCES: ['other income', ({ otherIncome }) => otherIncomeFigures(otherIncome).taxable > 0],
};

/** Users leave the total blank if the tax was deducted in another name. What they claim is then all of it. */
const totalDeducted = (tds: Tds) => rupees(tds.amountDeducted) || rupees(tds.taxAmountCreditedToCurrentYear);

/** Tax of which only a part is claimed also belongs to income of other years. */
const isOfOtherIncome = (tds: Tds): boolean =>
  tds.typeOfIncome === 'OTHER_SOURCES' && rupees(tds.taxAmountCreditedToCurrentYear) === totalDeducted(tds);

/** Up to this difference, amounts of interest are the same: users leave out paise, and banks round the tax. */
const ROUNDING = 10;

/** The error message if tax is claimed for income that the return does not contain. */
function missingIncome(tds: Tds, taxReturn: TaxReturn): string | null {
  const advice = 'Add it there, or delete this entry';
  const taxed = isOfOtherIncome(tds) ? taxReturn.otherTds.filter(isOfOtherIncome) : [];
  const income = wholeSum(taxed.map(({ amountPaid }) => rupees(amountPaid)));
  const lacking = income - otherIncomeFigures(taxReturn.otherIncome).taxable;
  if (lacking > ROUNDING) return `Other Income lacks ${inRupees(lacking)} of what tax was deducted from. ${advice}`;
  const [name, isIn] = INCOMES[tds.typeOfIncome ?? ''] ?? [];
  return isIn?.(taxReturn) === false ? `The ${name} that this tax belongs to is not in your return. ${advice}` : null;
}

const aboveIncome = (tax: string | null, { amountPaid }: Tds) =>
  rupees(amountPaid) > 0 && rupees(tax) > rupees(amountPaid) ? "It can't be more than the income" : null;

function otherTds(taxReturn: TaxReturn): Problems[] {
  return taxReturn.otherTds.map((tds) => ({
    tanOfDeductor:
      tds.typeOfIncome === 'HOUSE_PROPERTY' || tds.typeOfIncome === 'CAPITAL_GAIN'
        ? fits(tds.tanOfDeductor, TAN_OR_PAN, 'Enter a valid TAN, or the PAN of the buyer or tenant')
        : fits(tds.tanOfDeductor, TAN, 'Enter a valid TAN'),
    nameOfThePersonWhoDeductedTax: needed(tds.nameOfThePersonWhoDeductedTax, 'Enter the name of the deductor'),
    amountDeducted: aboveIncome(tds.amountDeducted, tds),
    taxAmountCreditedToCurrentYear:
      rupees(tds.taxAmountCreditedToCurrentYear) > totalDeducted(tds)
        ? "It can't be more than the tax that was deducted"
        : (aboveIncome(tds.taxAmountCreditedToCurrentYear, tds) ??
          positive(tds.taxAmountCreditedToCurrentYear, 'Enter the tax that you claim for this year')),
    amountPaid: positive(tds.amountPaid, 'Enter the income') ?? missingIncome(tds, taxReturn),
    TypeOfIncome: isWithSalary(tds, taxReturn)
      ? 'The tax on this salary is already in your return'
      : needed(tds.typeOfIncome, 'Choose the type of income'),
    deductedYear: needed(tds.deductedYear, 'Choose the year'),
  }));
}

interface Section {
  item: string;
  /** Prefix of its error messages, if it differs from `item`. */
  keys?: string;
  check?: (taxReturn: TaxReturn) => Problems;
  checkRows?: (taxReturn: TaxReturn, today: Day) => Problems[];
}

const SECTIONS: readonly Section[] = [
  { item: `${ENTITY}.permanent`, check: person },
  { item: `${ENTITY}.address`, check: address },
  { item: `${PERSONAL}.salarySection`, checkRows: salaries },
  { item: `${PERSONAL}.otherIncome`, check: otherIncome },
  { item: `${RECORD}.housePropertySection`, checkRows: houses },
  { item: GAINS, checkRows: (taxReturn) => enteredSales(taxReturn).map((sale) => saleProblems(sale, taxReturn)) },
  { item: `${RECORD}.deductionSection`, check: deductions },
  {
    item: `${RECORD}.deductionSection.deduction80G`,
    keys: `${RECORD}.commonDeduction.section80G`,
    checkRows: donations,
  },
  { item: `${RECORD}.selfTaxPaymentSection`, checkRows: taxPayments },
  { item: `${RECORD}.tdsNonSalarySection`, checkRows: otherTds },
  { item: `${ENTITY}.bankAccountSection`, check: identity, checkRows: banks },
];

/** Error messages for the form of one sale, whose keys don't contain an index. An unfinished new sale has none. */
const sectionsOfSale = (taxReturn: TaxReturn, id: string): Section[] =>
  enteredSales(taxReturn)
    .filter(({ record }) => record.id === id)
    .map((sale) => ({ item: `${GAINS}.${sale.kind}`, check: () => saleProblems(sale, taxReturn) }));

/** Error messages by key. A record with errors also has a message itself, which its card shows. */
function messagesOf(
  { item, keys = item, check, checkRows }: Section,
  taxReturn: TaxReturn,
  today: Day,
): Record<string, string> {
  const records: [key: string, Problems][] = [
    ...(check ? [[keys, check(taxReturn)] as [string, Problems]] : []),
    ...(checkRows?.(taxReturn, today) ?? []).map((problems, index): [string, Problems] => [
      `${keys}.${index}`,
      problems,
    ]),
  ];
  return Object.fromEntries(
    records.flatMap(([key, problems]) => {
      const found = Object.entries(problems).flatMap(([field, message]) =>
        message ? [[`${key}.${field}`, message]] : [],
      );
      return found.length ? [[key, 'Some details are missing or incorrect'], ...found] : [];
    }),
  );
}

/** Validates the return. With `saleId`, the result includes the messages for the form of this sale. */
export function validationOf(taxReturn: TaxReturn, today: Day, saleId?: string | null) {
  const sections = SECTIONS.map((section) => ({ section, messages: messagesOf(section, taxReturn, today) }));
  return {
    // A return that was not started yet shows no errors.
    validationResult: (taxReturn.hasBegun
      ? Object.assign(
          {},
          ...sections.map(({ messages }) => messages),
          ...(saleId ? sectionsOfSale(taxReturn, saleId) : []).map((section) => messagesOf(section, taxReturn, today)),
        )
      : {}) as Record<string, string>,
    sectionValidity: sections.map(({ section, messages }) => ({
      item: section.item,
      isValid: Object.keys(messages).length === 0,
    })),
  };
}

export function isValid(taxReturn: TaxReturn, today: Day): boolean {
  return validationOf(taxReturn, today).sectionValidity.every((section) => section.isValid);
}
