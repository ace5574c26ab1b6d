import { merged, type Stored } from './merging';
import { asText, rupees, totalOf, wholeSum } from './money';
import type { RegimeType, Salary, SalaryInput } from './schema.generated';

export type SalaryRecord = Stored<SalaryInput>;

const STANDARD_DEDUCTION = 50_000;

const asPart = (amount: string | null) => ({ amount });

/** A row of a breakup begins with a description; without an amount it says nothing. */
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

/** What the listed parts of each total come to. Whether their list is open on the form changes nothing. */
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

/** A total that was given stands, whatever its parts come to. One that nobody gave is their sum. */
export function withTotals(salary: SalaryRecord): SalaryRecord {
  const parts = Object.entries(partsOf(salary)) as [Total, number][];
  const missing = parts.filter(([total, amount]) => rupees(salary[total]) === 0 && amount > 0);
  return { ...salary, ...Object.fromEntries(missing.map(([total, amount]) => [total, asText(amount)])) };
}

/** What somebody gets on leaving, such as a gratuity, is exempt in both regimes; most allowances (10(14)) are not. */
const isExemptInNewRegime = ({ description }: { description: string | null }): boolean =>
  description !== null &&
  description !== 'Others' &&
  (!description.includes('10(14)') || description.includes('115BAC'));

/** One employer's salary in figures. */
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
    /** From a retirement account in a notified country: relief is for no more than this. */
    pensionAbroad: rupees(salary.retirementBenefit89A),
  };
}

/**
 * What pension contributions are measured by: the basic salary with the dearness allowance. Who does not tell the basic
 * salary has the whole measured.
 */
export function pensionableSalary(salary: SalaryRecord): number {
  if (salary.basicSalary === null) return rupees(withTotals(salary).salaryAsPerSec17);
  const dearness = salary.otherAllowances.filter(({ description }) => description === 'Dearness Allowance');
  return rupees(salary.basicSalary) + totalOf(dearness);
}

/**
 * What each employer's salary adds to the income of a regime. There is one standard deduction, however many employers
 * there were: the first of them use it up.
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

/** The salaries as their forms and cards read them, in the figures of a regime. */
export function salaryViews(salaries: readonly SalaryRecord[], regime: RegimeType): Salary[] {
  const incomes = salaryIncomes(salaries, regime);
  return salaries.map((salary, index) => ({
    ...withTotals(salary),
    index,
    grossSalaryTotal: asText(incomes[index]?.gross ?? 0),
    incomeChargeableUnderHeadSalary: asText(incomes[index]?.net ?? 0),
  }));
}

/** "Infinia Systems Pvt. Ltd." and "Infinia Systems Private Limited" are one name. */
const plainName = ({ nameOfEmployer }: SalaryRecord): string =>
  (nameOfEmployer ?? '').toLowerCase().replace(/\b(private|pvt|limited|ltd)\b|[^a-z\d]/g, '');

/**
 * An employer is known by its TAN, or by its name where a TAN is missing. Who mistyped the TAN or shortened the name is
 * known by what was paid: two jobs with such names differ in that.
 */
export function isSameEmployer(a: SalaryRecord, b: SalaryRecord): boolean {
  const [one, other] = [plainName(a), plainName(b)];
  const isKnown = a.tanOfEmployer && b.tanOfEmployer ? a.tanOfEmployer === b.tanOfEmployer : one === other;
  if (isKnown) return true;
  const isAlike = one.startsWith(other) || other.startsWith(one);
  const agrees = (x: number, y: number) => !x || !y || x === y;
  return (
    isAlike &&
    agrees(salaryFigures(a).gross, salaryFigures(b).gross) &&
    agrees(rupees(a.tdsSalary), rupees(b.tdsSalary))
  );
}
