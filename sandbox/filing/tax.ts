import { day } from '../days';
import { ageOf } from './age';
import { afterLosses, type Gains, gainsOf } from './capitalGains';
import { parseSlashDay } from './dates';
import { deductionsOf } from './deductions';
import { housesIncome } from './houseProperty';
import { atLeastZero, rupees, sum, wholeSum } from './money';
import { otherIncomeFigures } from './otherIncome';
import type { TaxReturn } from './records';
import { STANDARD_DEDUCTION, salaryFigures } from './salary';
import type { RegimeType } from './schema.generated';

/** [income from, rate on what lies above] */
type Slabs = readonly (readonly [from: number, rate: number])[];

const NEW_SLABS: Slabs = [
  [250_000, 0.05],
  [500_000, 0.1],
  [750_000, 0.15],
  [1_000_000, 0.2],
  [1_250_000, 0.25],
  [1_500_000, 0.3],
];
const REBATE = { income: 500_000, amount: 12_500 };
const CESS = 0.04;
/** Long-term gains on listed shares and equity funds that stay free. */
const FREE_LONG_TERM_GAIN = 100_000;
const RATES = { longTermTen: 0.1, shortTermSpecial: 0.15, longTermTwenty: 0.2 } as const;

/** The old regime frees more of an income from the ages of 60 and 80 on. */
function oldSlabs(age: number): Slabs {
  const free = age >= 80 ? 500_000 : age >= 60 ? 300_000 : 250_000;
  return [
    [free, 0.05],
    [500_000, 0.2],
    [1_000_000, 0.3],
  ];
}

function slabTax(income: number, slabs: Slabs): number {
  return sum(
    slabs.map(([from, rate], index) => {
      const until = slabs[index + 1]?.[0] ?? Number.POSITIVE_INFINITY;
      return rate * atLeastZero(Math.min(income, until) - from);
    }),
  );
}

const toTen = (amount: number): number => Math.round(amount / 10) * 10;

/** Gains that the part of the free income which nothing else uses keeps from tax; the dearest first. */
function afterFreeIncome(gains: Gains, unused: number): Gains {
  const left = { ...gains };
  for (const bucket of ['longTermTwenty', 'shortTermSpecial', 'longTermTen'] as const) {
    const used = Math.min(left[bucket], unused);
    left[bucket] -= used;
    unused -= used;
  }
  return left;
}

function taxesPaid({ salaries, otherTds, taxPayments, financialYear }: TaxReturn) {
  const yearsEnd = day(financialYear + 1, 3, 31);
  const byChallan = wholeSum(taxPayments.map(({ amount }) => rupees(amount)));
  const inAdvance = taxPayments.filter(({ date }) => (parseSlashDay(date) ?? yearsEnd + 1) <= yearsEnd);
  return {
    tds: wholeSum([
      ...salaries.map(({ tdsSalary }) => rupees(tdsSalary)),
      ...otherTds.map(({ taxAmountCreditedToCurrentYear }) => rupees(taxAmountCreditedToCurrentYear)),
    ]),
    byChallan,
    inAdvance: sum(inAdvance.map(({ amount }) => rupees(amount))),
  };
}

/**
 * Interest on tax that should have been paid in advance, for a return of 31 July: four months of 1 per cent (234B), and
 * 1 per cent a month on what each instalment of the year lacked (234C): three months of 15, 45 and 75 per cent of the
 * tax, and one month of the whole.
 */
function interestOn(shortfall: number): { interest234B: number; interest234C: number } {
  if (shortfall < 10_000) return { interest234B: 0, interest234C: 0 };
  return {
    interest234B: Math.round(shortfall * 0.04),
    interest234C: Math.round(shortfall * 0.01 * (3 * (0.15 + 0.45 + 0.75) + 1)),
  };
}

const atSpecialRates = ({ longTermTen, longTermTwenty, shortTermSpecial }: Gains): number =>
  longTermTen + longTermTwenty + shortTermSpecial;

/**
 * The whole computation in one regime, each figure in whole rupees, so that what is shown adds up. No surcharge: it
 * begins at incomes of 50 lakh.
 */
export function computeTax(taxReturn: TaxReturn, regime: RegimeType) {
  const isOld = regime === 'OLD_REGIME';
  const salaries = taxReturn.salaries.map(salaryFigures);
  const grossSalary = sum(salaries.map(({ gross }) => gross));
  const exemptSalary = isOld ? sum(salaries.map(({ exempt }) => exempt)) : 0;
  // One standard deduction, however many employers there were.
  const standardDeduction = isOld ? Math.min(STANDARD_DEDUCTION, grossSalary - exemptSalary) : 0;
  const professionalTax = isOld ? sum(salaries.map((salary) => salary.professionalTax)) : 0;
  const netSalary = atLeastZero(grossSalary - exemptSalary - standardDeduction - professionalTax);

  const houses = housesIncome(taxReturn.houses, regime);
  const others = otherIncomeFigures(taxReturn.otherIncome);
  const gains = gainsOf(taxReturn.sales);
  const gainsToTax = afterLosses(gains);
  const withoutSpecial = netSalary + houses + others.taxable + gainsToTax.shortTermSlab;
  // What a house loses beyond the other income comes off the gains.
  const taxedGains = withoutSpecial < 0 ? afterLosses({ ...gainsToTax, shortTermSlab: withoutSpecial }) : gainsToTax;
  const ordinary = atLeastZero(withoutSpecial);
  const deductions = deductionsOf(taxReturn, ordinary, regime);
  const total = toTen(ordinary - deductions + atSpecialRates(taxedGains));
  const taxable = atLeastZero(total - atSpecialRates(taxedGains));

  const slabs = isOld ? oldSlabs(ageOf(taxReturn)) : NEW_SLABS;
  const unusedFreeIncome = atLeastZero((slabs[0]?.[0] ?? 0) - taxable);
  const left = afterFreeIncome(taxedGains, unusedFreeIncome);
  let rebate = total <= REBATE.income ? REBATE.amount : 0;
  const afterRebate = (amount: number) => {
    const used = Math.min(amount, rebate);
    rebate -= used;
    return Math.round(amount - used);
  };
  const normalTax = afterRebate(slabTax(taxable, slabs));
  const at20 = afterRebate(RATES.longTermTwenty * left.longTermTwenty);
  const at15 = afterRebate(RATES.shortTermSpecial * left.shortTermSpecial);
  // The rebate leaves out this one.
  const at10 = Math.round(RATES.longTermTen * atLeastZero(left.longTermTen - FREE_LONG_TERM_GAIN));
  const beforeCess = normalTax + at10 + at15 + at20;
  const cess = Math.round(beforeCess * CESS);
  const tax = beforeCess + cess;

  const paid = taxesPaid(taxReturn);
  const { interest234B, interest234C } = interestOn(tax - paid.tds - paid.inAdvance);
  const interest = interest234B + interest234C;
  const balance = toTen(tax + interest - paid.tds - paid.byChallan);
  return {
    ...{ grossSalary, standardDeduction, professionalTax, exemptSalary, netSalary, houses, others, gains, gainsToTax },
    grossTotal: ordinary + atSpecialRates(taxedGains),
    ...{ deductions, total, normalTax, at10, at15, at20, cess, tax, interest234B, interest234C, interest, paid },
    due: atLeastZero(balance),
    refund: atLeastZero(-balance),
  };
}

export type Computation = ReturnType<typeof computeTax>;
