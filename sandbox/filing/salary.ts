import { merged, type Stored } from './merging';
import { asText, atLeastZero, rupees, sum, totalOf, wholeSum } from './money';
import type { BreakupMode, Salary, SalaryInput } from './schema.generated';

export type SalaryRecord = Stored<SalaryInput>;

export const STANDARD_DEDUCTION = 50_000;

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
    exempt: Math.min(gross, exempt),
    exemptInNewRegime: Math.min(gross, wholeSum([totalOf(kept), relief])),
    professionalTax: Math.round(rupees(salary.professionalTax)),
  };
}

export function chargeable(gross: number, exempt: number, professionalTax: number): number {
  return atLeastZero(atLeastZero(gross - exempt - STANDARD_DEDUCTION) - professionalTax);
}

export function salaryView(salary: SalaryRecord, index: number): Salary {
  const { gross, exempt, professionalTax } = salaryFigures(salary);
  return {
    ...salary,
    ...totals(salary),
    index,
    grossSalaryTotal: asText(gross),
    incomeChargeableUnderHeadSalary: asText(chargeable(gross, exempt, professionalTax)),
  };
}
