import type { Day } from '../days';
import { interestOn } from './advanceTax';
import { ageOf, isSenior } from './age';
import { afterLosses, atSpecialRates, gainsOf } from './capitalGains';
import { parseSlashDay } from './dates';
import { deductionsOf } from './deductions';
import { housesIncome } from './houseProperty';
import { atLeastZero, rupees, sum, wholeSum } from './money';
import { otherIncomeFigures } from './otherIncome';
import type { TaxReturn } from './records';
import { STANDARD_DEDUCTION, salaryFigures } from './salary';
import type { RegimeType } from './schema.generated';
import { taxOn } from './taxRates';

const CESS = 0.04;

const toTen = (amount: number): number => Math.round(amount / 10) * 10;

function taxesPaid({ salaries, otherTds, taxPayments }: TaxReturn) {
  return {
    tds: wholeSum([
      ...salaries.map(({ tdsSalary }) => rupees(tdsSalary)),
      ...otherTds.map(({ taxAmountCreditedToCurrentYear }) => rupees(taxAmountCreditedToCurrentYear)),
    ]),
    byChallan: wholeSum(taxPayments.map(({ amount }) => rupees(amount))),
  };
}

/** The return as it stood on a day: without the gains and dividends that came later. */
function returnUntil(taxReturn: TaxReturn, end: Day): TaxReturn {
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

/** The app's returns have no business, and without one nobody of 60 or more pays in advance. */
function interestFor(taxReturn: TaxReturn, regime: RegimeType, tax: number, tds: number) {
  if (isSenior(taxReturn)) return { interest234B: 0, interest234C: 0 };
  return interestOn({
    financialYear: taxReturn.financialYear,
    assessed: tax - tds,
    assessedUntil: (end) => incomeAndTax(returnUntil(taxReturn, end), regime).tax - tds,
    payments: taxReturn.taxPayments.map(({ amount, date }) => ({ amount: rupees(amount), on: parseSlashDay(date) })),
  });
}

function incomeAndTax(taxReturn: TaxReturn, regime: RegimeType) {
  const isOld = regime === 'OLD_REGIME';
  const salaries = taxReturn.salaries.map(salaryFigures);
  const grossSalary = sum(salaries.map(({ gross }) => gross));
  const exemptSalary = sum(salaries.map((salary) => (isOld ? salary.exempt : salary.exemptInNewRegime)));
  // One standard deduction, however many employers there were.
  const standardDeduction = isOld ? Math.min(STANDARD_DEDUCTION, grossSalary - exemptSalary) : 0;
  const professionalTax = isOld ? sum(salaries.map((salary) => salary.professionalTax)) : 0;
  const netSalary = atLeastZero(grossSalary - exemptSalary - standardDeduction - professionalTax);

  const houses = housesIncome(taxReturn.houses, regime, taxReturn.financialYear);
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

  const taxes = taxOn(taxable, taxedGains, regime, ageOf(taxReturn));
  const beforeCess = sum(Object.values(taxes));
  const cess = Math.round(beforeCess * CESS);
  return {
    grossSalary,
    standardDeduction,
    professionalTax,
    exemptSalary,
    netSalary,
    houses,
    others,
    gains,
    gainsToTax,
    grossTotal: ordinary + atSpecialRates(taxedGains),
    deductions,
    total,
    ...taxes,
    cess,
    tax: beforeCess + cess,
  };
}

/** The whole computation in one regime, each figure in whole rupees, so that what is shown adds up. */
export function computeTax(taxReturn: TaxReturn, regime: RegimeType) {
  const computed = incomeAndTax(taxReturn, regime);
  const paid = taxesPaid(taxReturn);
  const { interest234B, interest234C } = interestFor(taxReturn, regime, computed.tax, paid.tds);
  const interest = interest234B + interest234C;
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
