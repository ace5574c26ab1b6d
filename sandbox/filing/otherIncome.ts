import type { Stored } from './merging';
import { asText, rupees, sum, totalOf } from './money';
import type { OtherIncome, OtherIncomeInput } from './schema.generated';

export type OtherIncomeRecord = Stored<OtherIncomeInput>;

export function otherIncomeFigures(income: OtherIncomeRecord) {
  const savings = totalOf(income.interestIncomeFromSavingBankDetails);
  const deposits = totalOf(income.interestIncomeFromDepositsDetails);
  const others = totalOf(income.interestFromOthersDetails);
  const domesticDividends = totalOf(income.dividendDomesticCompanyDetails);
  const fundDividends = totalOf(income.dividendMutualFundDetails);
  const taxed = [
    ...[savings, deposits, others, domesticDividends, fundDividends],
    Math.round(rupees(income.interestFromTaxRefund)),
    Math.round(rupees(income.interestIncomeFromPf?.interest)),
  ];
  const exemptInterest = totalOf(income.exemptInterestPPFDetails);
  const otherExempt = totalOf(income.otherExemptIncomeDetails);
  return {
    savings,
    deposits,
    others,
    domesticDividends,
    fundDividends,
    exemptInterest,
    otherExempt,
    taxable: sum(taxed),
    exempt: exemptInterest + otherExempt,
  };
}

export function otherIncomeView(income: OtherIncomeRecord): OtherIncome {
  const figures = otherIncomeFigures(income);
  return {
    ...income,
    isEmpty: figures.taxable === 0 && figures.exempt === 0,
    totalInterestFromSavingsBank: asText(figures.savings),
    totalInterestFromDeposits: asText(figures.deposits),
    totalInterestFromOthers: asText(figures.others),
    interestFromOthers: asText(figures.others),
    totalExemptIncomePPF: asText(figures.exemptInterest),
    totalOtherExemptIncome: asText(figures.otherExempt),
    totalDividendDomesticCompany: asText(figures.domesticDividends),
    totalDividendMutualFund: asText(figures.fundDividends),
  };
}
