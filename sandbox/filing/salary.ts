import { merged, type Stored } from './merging';
import { asText, rupees, totalOf, wholeSum } from './money';
import { addReported, type Fields, sameAs } from './reported';
import type { RegimeType, Salary, SalaryInput } from './schema.generated';

export type SalaryRecord = Stored<SalaryInput>;

const STANDARD_DEDUCTION = 50_000;

const asPart = (amount: string | null) => ({ amount });

/** The form adds new rows with a description. Rows without an amount are not stored. */
const hasAmount = ({ amount }: { amount: string | null }) => amount !== null;

export function changedSalary(old: SalaryRecord | null, change: SalaryInput): SalaryRecord {
  const salary = merged<SalaryInput>('SalaryInput', old, change);
  return {
    ...salary,
    otherAllowances: salary.otherAllowances.filter(hasAmount),
    valueOfPerqsBreakup: salary.valueOfPerqsBreakup.filter(hasAmount),
    profitsInLieuUs17Breakup: salary.profitsInLieuUs17Breakup.filter(hasAmount),
    retirementBenefit89ANotifiedBreakup: salary.retirementBenefit89ANotifiedBreakup.filter(hasAmount),
    otherExemptionsUs10: salary.otherExemptionsUs10.filter(hasAmount),
  };
}

/** The sum of the parts of each total, whether or not the form shows them. */
export function partsOf(salary: SalaryRecord) {
  return {
    salaryAsPerSec17: totalOf([
      ...[salary.basicSalary, salary.hraAllowance, salary.ltaAllowance].map(asPart),
      ...salary.otherAllowances,
    ]),
    valueOfPerqs: totalOf(salary.valueOfPerqsBreakup),
    profitsInLieuOfSal: totalOf(salary.profitsInLieuUs17Breakup),
    retirementBenefit89A: totalOf(salary.retirementBenefit89ANotifiedBreakup),
    totalExemptAllowancesUnder10: totalOf([
      ...[salary.lTAExemptionUnder10, salary.hRAExemptionUnder10].map(asPart),
      ...salary.otherExemptionsUs10,
    ]),
  };
}

export type Total = keyof ReturnType<typeof partsOf>;

/** Calculates missing totals from their parts. A total that the user has entered is kept. */
export function withTotals(salary: SalaryRecord): SalaryRecord {
  const parts = Object.entries(partsOf(salary)) as [Total, number][];
  const missing = parts.filter(([total, amount]) => rupees(salary[total]) === 0 && amount > 0);
  return { ...salary, ...Object.fromEntries(missing.map(([total, amount]) => [total, asText(amount)])) };
}

/** Payments at the end of a job, such as a gratuity, are exempt in both regimes. Most allowances (10(14)) are not. */
const isExemptInNewRegime = ({ description }: { description: string | null }): boolean =>
  description !== null &&
  description !== 'Others' &&
  (!description.includes('10(14)') || description.includes('115BAC'));

/** The amounts of one employer's salary. */
export function salaryFigures(entered: SalaryRecord) {
  const salary = withTotals(entered);
  const gross = wholeSum(
    [
      salary.salaryAsPerSec17,
      salary.valueOfPerqs,
      salary.profitsInLieuOfSal,
      salary.retirementBenefit89A,
      salary.retirementBenefit89AOther,
    ].map(rupees),
  );
  const relief = rupees(salary.reliefClaimUs89A);
  const exemptions = rupees(salary.totalExemptAllowancesUnder10);
  const kept = totalOf(salary.otherExemptionsUs10.filter(isExemptInNewRegime));
  return {
    gross,
    exemptions,
    exempt: Math.min(gross, wholeSum([exemptions, relief])),
    exemptInNewRegime: Math.min(gross, wholeSum([kept, relief])),
    professionalTax: Math.round(rupees(salary.professionalTax)),
    /** Income from a retirement account in a notified country. It is the limit for the relief. */
    pensionAbroad: rupees(salary.retirementBenefit89A),
  };
}

const FIELDS: Fields<SalaryRecord> = {
  id: 'tanOfEmployer',
  name: 'nameOfEmployer',
  amounts: ['salaryAsPerSec17', 'professionalTax', 'tdsSalary'],
};

export const jobsAt = (employer: Partial<SalaryRecord>, salaries: readonly SalaryRecord[]): SalaryRecord[] =>
  sameAs(employer, salaries, FIELDS);

export function addSalary(salaries: SalaryRecord[], reported: SalaryInput): void {
  const salary = changedSalary(null, reported);
  // If the user has begun an employer without a name and an amount, it is this one.
  const begun = salaries.find((one) => !one.nameOfEmployer && !one.tanOfEmployer && salaryFigures(one).gross === 0);
  if (begun && jobsAt(salary, salaries).length === 0) begun.nameOfEmployer = salary.nameOfEmployer;
  addReported(salaries, salary, FIELDS, withTotals);
}

/**
 * The salary on which the limit for pension contributions is based: basic salary and dearness allowance, or the whole
 * salary if the user has not entered the parts.
 */
export function pensionableSalary(salary: SalaryRecord): number {
  if (salary.basicSalary === null) return rupees(withTotals(salary).salaryAsPerSec17);
  const dearness = salary.otherAllowances.filter(({ description }) => description === 'Dearness Allowance');
  return rupees(salary.basicSalary) + totalOf(dearness);
}

/**
 * The taxable income from each employer in a regime. There is only one standard deduction, which the first employers
 * use up.
 */
export function salaryIncomes(salaries: readonly SalaryRecord[], regime: RegimeType) {
  const isOld = regime === 'OLD_REGIME';
  let standardLeft = isOld ? STANDARD_DEDUCTION : 0;
  return salaries.map((salary) => {
    const figures = salaryFigures(salary);
    const { gross } = figures;
    const exempt = isOld ? figures.exempt : figures.exemptInNewRegime;
    const standardDeduction = Math.min(standardLeft, gross - exempt);
    standardLeft -= standardDeduction;
    const taxed = gross - exempt - standardDeduction;
    const professionalTax = isOld ? Math.min(figures.professionalTax, taxed) : 0;
    return { gross, exempt, standardDeduction, professionalTax, net: taxed - professionalTax };
  });
}

/** The salaries for their forms and cards, with the amounts of a regime. */
export function salaryViews(salaries: readonly SalaryRecord[], regime: RegimeType): Salary[] {
  const incomes = salaryIncomes(salaries, regime);
  return salaries.map((salary, index) => ({
    ...withTotals(salary),
    index,
    grossSalaryTotal: asText(incomes[index]?.gross ?? 0),
    incomeChargeableUnderHeadSalary: asText(incomes[index]?.net ?? 0),
  }));
}
