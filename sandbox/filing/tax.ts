/*
 * Turns a tax return and a regime into the complete tax calculation, from income through
 * deductions, tax and cess to the amount due or refundable. computeTax first works out income and
 * tax, then adds up what was already paid, and then charges interest, which needs both results.
 * The interest step runs the income calculation again on returns cut off at earlier days. The
 * functions keep no shared state, and the cut-off returns are copies, so the caller's return stays
 * as it was.
 */
import { type Day, day } from '../days';
import { interestOn } from './advanceTax';
import { ageOf, isSenior } from './age';
import { afterLosses, atSpecialRates, gainsOf } from './capitalGains';
import { parseSlashDay } from './dates';
import { deductionsOf } from './deductions';
import { housesIncome } from './houseProperty';
import { atLeastZero, rupees, sum, wholeSum } from './money';
import { otherIncomeFigures } from './otherIncome';
import type { TaxReturn } from './records';
import { salaryIncomes } from './salary';
import type { RegimeType } from './schema.generated';
import { taxOn } from './taxRates';

const CESS = 0.04;

/** Rounds to the nearest ten. 5 is rounded up, also for refunds. */
const toTen = (amount: number): number => Math.sign(amount) * Math.round(Math.abs(amount) / 10) * 10;

function taxesPaid({ financialYear, salaries, otherTds, taxPayments }: TaxReturn) {
  // A payment without a readable date counts as infinitely late, so it ends up in selfAssessed.
  // For financialYear 2023, only payments before 1 April 2024 are in advance.
  const isInAdvance = ({ date }: { date: string | null }) =>
    (parseSlashDay(date) ?? Number.POSITIVE_INFINITY) < day(financialYear + 1, 4, 1);
  const byChallan = wholeSum(taxPayments.map(({ amount }) => rupees(amount)));
  const inAdvance = wholeSum(taxPayments.filter(isInAdvance).map(({ amount }) => rupees(amount)));
  return {
    tds: wholeSum([
      ...salaries.map(({ tdsSalary }) => rupees(tdsSalary)),
      ...otherTds.map(({ taxAmountCreditedToCurrentYear }) => rupees(taxAmountCreditedToCurrentYear)),
    ]),
    byChallan,
    inAdvance,
    /** Tax that was paid after the end of the year. */
    selfAssessed: byChallan - inAdvance,
  };
}

/** The return without gains and dividends from after a day. */
function returnUntil(taxReturn: TaxReturn, end: Day): TaxReturn {
  // The end day itself is excluded. Unlike undated payments, undated sales and dividends count as
  // early, so they stay in the shortened return.
  const isEarlier = (date: string | null) => (parseSlashDay(date) ?? 0) < end;
  const { dividendDomesticCompanyDetails, dividendMutualFundDetails } = taxReturn.otherIncome;
  return {
    ...taxReturn,
    sales: taxReturn.sales.filter(({ record }) => isEarlier(record.dateOfSale)),
    otherIncome: {
      ...taxReturn.otherIncome,
      dividendDomesticCompanyDetails: dividendDomesticCompanyDetails.filter(({ date }) => isEarlier(date)),
      dividendMutualFundDetails: dividendMutualFundDetails.filter(({ date }) => isEarlier(date)),
    },
  };
}

/** People of 60 or more pay no advance tax without a business, which the app's returns never have. */
function interestFor(taxReturn: TaxReturn, regime: RegimeType, tax: number, tds: number) {
  if (isSenior(taxReturn)) return { interest234B: 0, interest234C: 0 };
  return interestOn({
    financialYear: taxReturn.financialYear,
    assessed: tax - tds,
    // Only sales and dividends are cut off here; salaries, houses, deductions and TDS count for
    // the full year. This must call incomeAndTax, because computeTax would come back here and
    // recurse.
    assessedUntil: (end) => incomeAndTax(returnUntil(taxReturn, end), regime).tax - tds,
    payments: taxReturn.taxPayments.map(({ amount, date }) => ({ amount: rupees(amount), on: parseSlashDay(date) })),
  });
}

function incomeAndTax(taxReturn: TaxReturn, regime: RegimeType) {
  const salaries = salaryIncomes(taxReturn.salaries, regime);
  const ofSalaries = (part: keyof (typeof salaries)[number]) => sum(salaries.map((salary) => salary[part]));
  const netSalary = ofSalaries('net');

  const houses = housesIncome(taxReturn.houses, regime, taxReturn.financialYear);
  const others = otherIncomeFigures(taxReturn.otherIncome);
  const gains = gainsOf(taxReturn.sales);
  const gainsToTax = afterLosses(gains);
  const withoutSpecial = netSalary + houses + others.taxable + gainsToTax.shortTermSlab;
  // A loss from houses that exceeds the other income reduces the gains.
  const taxedGains = withoutSpecial < 0 ? afterLosses({ ...gainsToTax, shortTermSlab: withoutSpecial }) : gainsToTax;
  // A loss has already been moved into taxedGains, so ordinary income stops at zero to avoid
  // counting it twice. At -50,000, ordinary is 0 and only the gains shrink.
  const ordinary = atLeastZero(withoutSpecial);
  const special = atSpecialRates(taxedGains);
  const deductions = deductionsOf(taxReturn, ordinary, regime, special);
  const total = toTen(ordinary - deductions + special);
  // The rounding difference falls on the income taxed by slab: 500,004 ordinary and 100,003
  // special give a total of 600,010 and 500,007 taxable. Without ordinary income, the total rounds
  // to 100,000, and the clamp prevents -3.
  const taxable = atLeastZero(total - special);

  // Deductions and losses can leave less taxable income than there were dividends. With 30,000 of
  // dividends and 12,000 taxable, only 12,000 is passed on as dividends.
  const dividends = Math.min(others.domesticDividends + others.fundDividends, taxable);
  const taxes = taxOn({ taxable, dividends, gains: taxedGains }, regime, ageOf(taxReturn));
  const beforeCess = sum(Object.values(taxes));
  const cess = Math.round(beforeCess * CESS);
  return {
    grossSalary: ofSalaries('gross'),
    standardDeduction: ofSalaries('standardDeduction'),
    professionalTax: ofSalaries('professionalTax'),
    exemptSalary: ofSalaries('exempt'),
    netSalary,
    houses,
    others,
    gains,
    gainsToTax,
    grossTotal: ordinary + special,
    deductions,
    total,
    ...taxes,
    cess,
    tax: beforeCess + cess,
  };
}

/** Calculates the tax in a regime. All figures are rounded to whole rupees, so that they add up on the screen. */
export function computeTax(taxReturn: TaxReturn, regime: RegimeType) {
  const computed = incomeAndTax(taxReturn, regime);
  const paid = taxesPaid(taxReturn);
  const { interest234B, interest234C } = interestFor(taxReturn, regime, computed.tax, paid.tds);
  const interest = interest234B + interest234C;
  // byChallan already contains the advance payments, so subtracting inAdvance as well would count
  // them twice. The sign decides the outcome: 7,345 becomes 7,350 due with no refund, and -7,345
  // becomes a refund of 7,350.
  const balance = toTen(computed.tax + interest - paid.tds - paid.byChallan);
  return {
    ...computed,
    interest234B,
    interest234C,
    interest,
    paid,
    due: atLeastZero(balance),
    refund: atLeastZero(-balance),
  };
}

export type Computation = ReturnType<typeof computeTax>;
