import { merged, type Stored } from './merging';
import { asText, rupees, sum, totalOf, wholeSum } from './money';
import type { BreakupMode, RegimeType, Salary, SalaryInput } from './schema.generated';

export type SalaryRecord = Stored<SalaryInput>;

const STANDARD_DEDUCTION = 50_000;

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

type Rows = readonly { amount: string | null }[];

/** The typed total, unless the user gives its parts. */
function total(mode: BreakupMode | null, typed: string | null, rows: Rows, fixed: (string | null)[] = []) {
  const isSpecified = mode === 'BREAKUP_SPECIFIED' && (rows.length > 0 || fixed.some((part) => part !== null));
  return isSpecified ? asText(totalOf(rows) + sum(fixed.map(rupees))) : typed;
}

function totals(salary: SalaryRecord) {
  const { basicSalary, hraAllowance, ltaAllowance, lTAExemptionUnder10, hRAExemptionUnder10 } = salary;
  return {
    salaryAsPerSec17: total(salary.uiModeForSalaryUS17i, salary.salaryAsPerSec17, salary.otherAllowances, [
      basicSalary,
      hraAllowance,
      ltaAllowance,
    ]),
    valueOfPerqs: total(salary.uiModeForPerquisites, salary.valueOfPerqs, salary.valueOfPerqsBreakup),
    profitsInLieuOfSal: total(salary.uiModeForProfits, salary.profitsInLieuOfSal, salary.profitsInLieuUs17Breakup),
    retirementBenefit89A: total(
      salary.uiModeFor89A,
      salary.retirementBenefit89A,
      salary.retirementBenefit89ANotifiedBreakup,
    ),
    totalExemptAllowancesUnder10: total(
      salary.uiModeForExemptions,
      salary.totalExemptAllowancesUnder10,
      salary.otherExemptionsUs10,
      [lTAExemptionUnder10, hRAExemptionUnder10],
    ),
  };
}

/** What somebody gets on leaving, such as a gratuity, is exempt in both regimes; most allowances (10(14)) are not. */
const isExemptInNewRegime = ({ description }: { description: string | null }): boolean =>
  description !== null &&
  description !== 'Others' &&
  (!description.includes('10(14)') || description.includes('115BAC'));

/** One employer's salary in figures. */
export function salaryFigures(salary: SalaryRecord) {
  const parts = totals(salary);
  const gross = wholeSum(
    [
      parts.salaryAsPerSec17,
      parts.valueOfPerqs,
      parts.profitsInLieuOfSal,
      parts.retirementBenefit89A,
      salary.retirementBenefit89AOther,
    ].map(rupees),
  );
  const relief = rupees(salary.reliefClaimUs89A);
  const exempt = wholeSum([rupees(parts.totalExemptAllowancesUnder10), relief]);
  const isSpecified = salary.uiModeForExemptions === 'BREAKUP_SPECIFIED';
  const kept = isSpecified ? salary.otherExemptionsUs10.filter(isExemptInNewRegime) : [];
  return {
    gross,
    exemptions: rupees(parts.totalExemptAllowancesUnder10),
    exempt: Math.min(gross, exempt),
    exemptInNewRegime: Math.min(gross, wholeSum([totalOf(kept), relief])),
    professionalTax: Math.round(rupees(salary.professionalTax)),
    /** From a retirement account in a notified country: relief is for no more than this. */
    pensionAbroad: rupees(parts.retirementBenefit89A),
  };
}

/**
 * What pension contributions are measured by: the basic salary with the dearness allowance. Who gives no parts of the
 * salary has it measured whole.
 */
export function pensionableSalary(salary: SalaryRecord): number {
  const { basicSalary, otherAllowances, uiModeForSalaryUS17i } = salary;
  if (uiModeForSalaryUS17i !== 'BREAKUP_SPECIFIED' || basicSalary === null) {
    return rupees(totals(salary).salaryAsPerSec17);
  }
  const dearness = otherAllowances.filter(({ description }) => description === 'Dearness Allowance');
  return rupees(basicSalary) + totalOf(dearness);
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
    ...salary,
    ...totals(salary),
    index,
    grossSalaryTotal: asText(incomes[index]?.gross ?? 0),
    incomeChargeableUnderHeadSalary: asText(incomes[index]?.net ?? 0),
  }));
}

/** Whoever types an employer may leave out its number, or shorten its name. */
export const isSameEmployer = (a: SalaryRecord, b: SalaryRecord): boolean => {
  if (a.tanOfEmployer && b.tanOfEmployer) return a.tanOfEmployer === b.tanOfEmployer;
  const [known, told] = [a, b].map(({ nameOfEmployer }) => nameOfEmployer?.toLowerCase() ?? '') as [string, string];
  return told.includes(known) || known.includes(told);
};
