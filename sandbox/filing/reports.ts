import { rupees } from './money';
import { permanentInfo, salariesOf } from './queries';
import { enteredSales, type TaxReturn } from './records';
import type { RegimeSummary } from './schema.generated';
import { formOf, regimeDetails, summaryOf } from './summary';

const LINES: readonly (readonly [label: string, field: keyof RegimeSummary])[] = [
  ['Gross salary', 'totalGrossSalary'],
  ['Exemptions, section 10', 'totalExemptionSection10'],
  ['Standard deduction', 'standardDeduction'],
  ['Professional tax', 'taxOnEmployment'],
  ['Net salary', 'netGrossSalary'],
  ['House property', 'netHousePropertyIncome'],
  ['Capital gains', 'capGainTotal'],
  ['Other sources', 'netOtherIncome'],
  ['Gross total income', 'grossTotal'],
  ['Deductions', 'totalDeduction'],
  ['Taxable income', 'totalTaxable'],
  ['Tax with cess', 'taxPayable'],
  ['Interest and fees', 'interest'],
  ['Tax paid', 'taxPaid'],
  ['Tax due', 'taxDue'],
  ['Refund', 'refund'],
];

/** The lines of the document that shows how the tax was calculated. */
export function computationReport(taxReturn: TaxReturn): string[] {
  const { fullName, pan } = permanentInfo(taxReturn);
  const { selectedRegimeDescription, selectedRegimeSummary } = regimeDetails(taxReturn);
  const year = taxReturn.financialYear + 1;
  return [
    `Computation of income, assessment year ${year}-${(year + 1) % 100}`,
    '',
    `Name    ${fullName ?? ''}`,
    `PAN     ${pan ?? ''}`,
    `Form    ${formOf(taxReturn)}, ${selectedRegimeDescription}`,
    '',
    ...LINES.flatMap(([label, field]) => {
      const amount = selectedRegimeSummary[field];
      return amount ? [`${label.padEnd(32)}${rupees(amount).toLocaleString('en-IN').padStart(16)}`] : [];
    }),
  ];
}

export const FILING_GUIDE = [
  'How to file your return with the JSON file',
  '',
  '1. Download the JSON of your return.',
  '2. Sign in to the portal of the tax office with your PAN.',
  '3. Choose "File Income Tax Return" and the assessment year.',
  '4. Upload the JSON file and check the figures.',
  '5. Submit the return and e-verify it.',
];

/** The return as JSON for the tax office's portal. */
export function returnJson(taxReturn: TaxReturn): string {
  const { address, banks, houses, otherIncome, donations, taxPayments, otherTds } = taxReturn;
  const { deduction80C, otherDeductions, individualDeductions, deduction80D } = taxReturn;
  const details = {
    AssessmentYear: String(taxReturn.financialYear + 1),
    PersonalInfo: permanentInfo(taxReturn),
    Address: address,
    Banks: banks,
    Salaries: salariesOf(taxReturn),
    Houses: houses,
    OtherIncome: otherIncome,
    CapitalGains: enteredSales(taxReturn).map(({ record }) => record),
    Deductions: { ...deduction80C, ...otherDeductions, ...individualDeductions, sec80D: deduction80D },
    Donations: donations,
    TaxPayments: taxPayments,
    TaxDeducted: otherTds,
    Regime: regimeDetails(taxReturn).selectedRegimeType,
    Computation: summaryOf(taxReturn),
  };
  return JSON.stringify({ ITR: { [formOf(taxReturn)]: details } }, null, 2);
}
