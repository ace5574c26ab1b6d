import { asText, sum } from './money';
import { enteredSales, type TaxReturn } from './records';
import type { RegimeDetails, RegimeSummary, RegimeType } from './schema.generated';
import { type Computation, computeTax } from './tax';

const DESCRIPTIONS: Record<RegimeType, string> = { OLD_REGIME: 'Old Regime', NEW_REGIME: 'New Regime' };
const LARGEST_SIMPLE_INCOME = 5_000_000;

/** Null for amounts of 0, which the comparison leaves out. */
const ifAny = (amount: number): string | null => (Math.round(amount) === 0 ? null : asText(amount));

function regimeSummary(tax: Computation): RegimeSummary {
  // A loss that can't be used this year is not part of this year's income.
  const { gainsToTax: gains, others, paid } = tax;
  return {
    totalGrossSalary: asText(tax.grossSalary),
    standardDeduction: ifAny(tax.standardDeduction),
    taxOnEmployment: ifAny(tax.professionalTax),
    totalExemptionSection10: ifAny(tax.exemptSalary),
    netGrossSalary: asText(tax.netSalary),
    netHousePropertyIncome: ifAny(tax.houses),
    netBusinessProfessionIncome: null,
    netOtherIncome: ifAny(others.taxable),
    capGainTotal: ifAny(sum(Object.values(gains))),
    longTermTen: ifAny(gains.longTermTen + gains.longTermListed),
    longTermTwenty: ifAny(gains.longTermTwenty),
    shortTermSlab: ifAny(gains.shortTermSlab),
    shortTermSpecial: ifAny(gains.shortTermSpecial),
    totalDiDomestic: ifAny(others.domesticDividends),
    totalDiMutual: ifAny(others.fundDividends),
    bfSetOff: null,
    grossTotal: asText(tax.grossTotal),
    totalDeduction: asText(tax.deductions),
    totalTaxable: asText(tax.total),
    normalRateTax: asText(tax.normalTax),
    taxAt10Perc: ifAny(tax.at10),
    taxAt15Perc: ifAny(tax.at15),
    taxAt20Perc: ifAny(tax.at20),
    healthEducationCess: asText(tax.cess),
    taxPayable: asText(tax.tax),
    interest: ifAny(tax.interest),
    interest234B: ifAny(tax.interest234B),
    interest234C: ifAny(tax.interest234C),
    taxPaid: asText(paid.tds + paid.byChallan),
    totalTdsPaid: ifAny(paid.tds),
    totalAdvanceTaxPaid: ifAny(paid.inAdvance),
    totalSelfAssessmentTaxPaid: ifAny(paid.selfAssessed),
    taxDue: asText(tax.due),
    refund: asText(tax.refund),
    exempt: ifAny(others.exempt),
  };
}

/** The amount left to pay. It is negative for a refund. */
export const cost = ({ due, refund }: Computation): number => due - refund;

function regimesOf(taxReturn: TaxReturn) {
  const taxes = {
    OLD_REGIME: computeTax(taxReturn, 'OLD_REGIME'),
    NEW_REGIME: computeTax(taxReturn, 'NEW_REGIME'),
  };
  const recommended: RegimeType = cost(taxes.NEW_REGIME) < cost(taxes.OLD_REGIME) ? 'NEW_REGIME' : 'OLD_REGIME';
  const selected = taxReturn.chosenRegime ?? recommended;
  const other: RegimeType = selected === 'OLD_REGIME' ? 'NEW_REGIME' : 'OLD_REGIME';
  return { taxes, recommended, selected, other };
}

/** The regime that the user has chosen, or the cheaper one. */
export const selectedRegime = (taxReturn: TaxReturn): RegimeType => regimesOf(taxReturn).selected;

/** The tax in this regime. */
export function selectedTax(taxReturn: TaxReturn): Computation {
  const { taxes, selected } = regimesOf(taxReturn);
  return taxes[selected];
}

export function regimeDetails(taxReturn: TaxReturn): RegimeDetails {
  const { taxes, recommended, selected, other } = regimesOf(taxReturn);
  return {
    isRegimeSelectionApplicable: taxes.OLD_REGIME.grossTotal > 0,
    hasUserForcedTaxRegime: taxReturn.chosenRegime !== null,
    taxSaved: asText(Math.abs(cost(taxes.OLD_REGIME) - cost(taxes.NEW_REGIME))),
    selectedRegimeType: selected,
    selectedRegimeDescription: DESCRIPTIONS[selected],
    selectedRegimeSummary: regimeSummary(taxes[selected]),
    otherRegimeType: other,
    otherRegimeDescription: DESCRIPTIONS[other],
    otherRegimeSummary: regimeSummary(taxes[other]),
    recommendedRegimeType: recommended,
    recommendedRegimeDescription: DESCRIPTIONS[recommended],
  };
}

/** The simplest form that fits the return. The app can file the first two. */
export function formOf(taxReturn: TaxReturn): string {
  if (taxReturn.otherForm) return taxReturn.otherForm;
  // Tax deducted from fees means that there is income from fees, for which ITR1 and ITR2 have no fields.
  if (taxReturn.otherTds.some(({ typeOfIncome }) => typeOfIncome === 'BUSINESS_AND_PROFESSION')) return 'ITR3';
  const isSimple = enteredSales(taxReturn).length === 0 && taxReturn.houses.length <= 1;
  return isSimple && selectedTax(taxReturn).grossTotal <= LARGEST_SIMPLE_INCOME ? 'ITR1' : 'ITR2';
}

export function summaryOf(taxReturn: TaxReturn) {
  const tax = selectedTax(taxReturn);
  const { gains, paid } = tax;
  return {
    whichItr: formOf(taxReturn),
    redirectToWeb: taxReturn.needsWebSite,
    grossTotalIncome: asText(tax.grossTotal),
    taxableIncomeFromSalary: asText(tax.netSalary),
    taxableIncomeFromHouseProperty: asText(tax.houses),
    taxableIncomeFromOtherSources: asText(tax.others.taxable),
    capGainTotal: asText(sum(Object.values(gains))),
    longTermTen: asText(gains.longTermTen + gains.longTermListed),
    longTermTwenty: asText(gains.longTermTwenty),
    shortTermSlab: asText(gains.shortTermSlab),
    shortTermSpecial: asText(gains.shortTermSpecial),
    totalDeductions: asText(tax.deductions),
    taxPayable: asText(tax.tax),
    interestFees: asText(tax.interest),
    taxPaid: asText(paid.tds + paid.byChallan),
    taxDue: asText(tax.due),
    refund: asText(tax.refund),
  };
}
