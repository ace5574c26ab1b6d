import { isSenior } from './age';
import type { Stored } from './merging';
import { asText, atLeastZero, rupees, sum } from './money';
import { otherIncomeFigures } from './otherIncome';
import type { TaxReturn } from './records';
import { pensionableSalary } from './salary';
import type { Deduction80GInput, RegimeType } from './schema.generated';

const SAVINGS_LIMIT = 150_000;
const PENSION_LIMIT = 50_000;
const SAVINGS_INTEREST_LIMIT = 10_000;
/** From the age of 60 on. It includes interest on deposits. */
const SENIOR_INTEREST_LIMIT = 50_000;
const HOME_LOAN_LIMIT = 50_000;
const AFFORDABLE_HOME_LIMIT = 150_000;
const ELECTRIC_VEHICLE_LIMIT = 150_000;
const HEALTH_LIMIT = 25_000;
const SENIOR_HEALTH_LIMIT = 50_000;
const CHECKUP_LIMIT = 5_000;
/** Donations of more than this amount in cash to one receiver are not deductible. */
const CASH_DONATION_LIMIT = 2_000;

const GOVERNMENTS = ['CENTRAL_GOVERNMENT', 'STATE_GOVERNMENT'];

/** The employer's pension contributions, up to 10% of the salary, or 14% from a government. */
function employersPension({ otherDeductions, salaries }: TaxReturn): number {
  const limits = salaries.map((record) => {
    const part = GOVERNMENTS.includes(record.employerCategory ?? '') ? 0.14 : 0.1;
    return part * pensionableSalary(record);
  });
  return Math.min(rupees(otherDeductions.sec80CCD2), sum(limits));
}

/** Limit of 80CCD(1) for the user's own contributions: 10% of the salary, or 20% of the income without an employer. */
function ownPensionLimit({ salaries }: TaxReturn, grossTotal: number): number {
  const earned = salaries.filter(({ employerCategory }) => employerCategory !== 'PENSIONER');
  return earned.length > 0 ? sum(earned.map(pensionableSalary)) / 10 : grossTotal / 5;
}

/** 80C, 80CCC and 80CCD(1) share one limit. 80CCD(1B) has a separate one, which pension contributions use first. */
function savings(taxReturn: TaxReturn, grossTotal: number): number {
  const { deduction80C, otherDeductions } = taxReturn;
  const pension = rupees(otherDeductions.sec80CCD1);
  const extra = Math.min(pension, PENSION_LIMIT);
  const rest = Math.min(pension - extra, ownPensionLimit(taxReturn, grossTotal));
  const shared = rupees(deduction80C.sec80CDeductions) + rupees(otherDeductions.sec80CCC) + rest;
  return Math.min(shared, SAVINGS_LIMIT) + extra;
}

function health(taxReturn: TaxReturn): number {
  const record = taxReturn.deduction80D;
  const ownCheckup = Math.min(rupees(record.healthCheckupIndividual), CHECKUP_LIMIT);
  const parentsCheckup = Math.min(rupees(record.healthCheckupParent), CHECKUP_LIMIT - ownCheckup);
  const own = rupees(record.medicalInsurancePremiumIndividual) + ownCheckup;
  const hasOldParents = record.parentAgeGroup === 'SENIOR_CITIZEN';
  const treatment = hasOldParents ? rupees(record.medicalExpenditureParent) : 0;
  const parents = rupees(record.medicalInsurancePremiumParent) + treatment + parentsCheckup;
  const parentsLimit = hasOldParents ? SENIOR_HEALTH_LIMIT : HEALTH_LIMIT;
  const ownLimit = isSenior(taxReturn) ? SENIOR_HEALTH_LIMIT : HEALTH_LIMIT;
  return Math.min(own, ownLimit) + Math.min(parents, parentsLimit);
}

/** Whether the user has not chosen the age of their parents, although more would be deductible from 60 on. */
export function lacksParentsAge(taxReturn: TaxReturn): boolean {
  const { deduction80D } = taxReturn;
  const withOldParents = { ...taxReturn, deduction80D: { ...deduction80D, parentAgeGroup: 'SENIOR_CITIZEN' as const } };
  return deduction80D.parentAgeGroup === null && health(withOldParents) > health(taxReturn);
}

function savingsInterest(taxReturn: TaxReturn): number {
  const { savings, deposits } = otherIncomeFigures(taxReturn.otherIncome);
  return isSenior(taxReturn)
    ? Math.min(savings + deposits, SENIOR_INTEREST_LIMIT)
    : Math.min(savings, SAVINGS_INTEREST_LIMIT);
}

const partOf = (record: Stored<Deduction80GInput>) => rupees(record.percentageOfNetQualifyingAmount) / 100;

/** Donations that are fully deductible use the limit first, whatever the order of entry. */
function donations(records: readonly Stored<Deduction80GInput>[], income: number): number {
  const given = (record: Stored<Deduction80GInput>) => {
    const cash = rupees(record.userInputCashDonation);
    return (cash > CASH_DONATION_LIMIT ? 0 : cash) + rupees(record.userInputNonCashDonation);
  };
  const wholeFirst = records.toSorted((a, b) => partOf(b) - partOf(a));
  let roomUnderLimit = income / 10;
  return sum(
    wholeFirst.map((record) => {
      const value = given(record);
      const qualifying = record.limitOnDeduction === 'NO_LIMIT' ? value : Math.min(value, roomUnderLimit);
      if (record.limitOnDeduction !== 'NO_LIMIT') roomUnderLimit -= qualifying;
      return qualifying * partOf(record);
    }),
  );
}

/**
 * Deductions from an income. `gains` are taxed separately and can't be reduced by deductions. The new regime allows
 * only the employer's pension contributions.
 */
export function deductionsOf(taxReturn: TaxReturn, income: number, regime: RegimeType, gains = 0): number {
  const fromEmployer = employersPension(taxReturn);
  if (regime === 'NEW_REGIME') return Math.min(Math.round(fromEmployer), income);
  const { individualDeductions } = taxReturn;
  const beforeDonations = sum([
    ...[savings(taxReturn, income + gains), fromEmployer, health(taxReturn), savingsInterest(taxReturn)],
    rupees(individualDeductions.sec80E),
    Math.min(rupees(individualDeductions.sec80EE), HOME_LOAN_LIMIT),
    Math.min(rupees(individualDeductions.sec80EEA), AFFORDABLE_HOME_LIMIT),
    Math.min(rupees(individualDeductions.sec80EEB), ELECTRIC_VEHICLE_LIMIT),
  ]);
  const all = beforeDonations + donations(taxReturn.donations, atLeastZero(income - beforeDonations));
  return Math.min(Math.round(all), income);
}

export function deductionSection(taxReturn: TaxReturn) {
  const { deduction80C, otherDeductions, deduction80D, donations: records } = taxReturn;
  const all = records.map((record, index) => ({ ...record, index }));
  return {
    ...otherDeductions,
    deduction80C,
    deduction80D,
    countDeduction80G: all.length,
    allDeduction80G: all,
    deduction80G: ({ index }: { index?: number | null }) => all[index ?? 0] ?? null,
  };
}

export const hufDeductions = (taxReturn: TaxReturn) => ({ sec80TTA: asText(savingsInterest(taxReturn)) });
