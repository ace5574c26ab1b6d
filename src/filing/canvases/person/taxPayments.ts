import { goBackAction, trackScreen } from '@/filing/blocks/actions';
import { stickyButton, text } from '@/filing/blocks/cards';
import { fieldsOf } from '@/filing/blocks/fields';
import { deleteHeaderItem, getSimpleHeader } from '@/filing/blocks/headers';
import { ofPassedIndex, type RecordSave, saveRecord } from '@/filing/blocks/saves';
import { deleteIncomeAlert, helpBottomSheet, helpIcon } from '@/filing/blocks/sheets';
import { Canvases, type CanvasName } from '@/filing/names';
import { season } from '@/filing/season';
import type { Canvas } from '@/workflow/types';
import { otherTds, otherTdsErrors, selfTaxErrors, selfTaxPayments } from './nodes';

const payment = `${selfTaxPayments}.taxPayment`;
const paid = fieldsOf(payment, selfTaxErrors);

const done = (label: string, canvas: CanvasName, save: RecordSave) =>
  stickyButton(label, [saveRecord(save), goBackAction, trackScreen(Canvases.taxesPaidDashboard, canvas)]);

const inChallan = (heading: string, what: string) =>
  helpIcon(heading, [
    text(`You can find the ${what} in the challan provided by the bank through which you have made the payment`),
  ]);

/** Tax that the user has paid: in advance during the year, or with the return. */
export const selfAssessmentTax: Canvas = {
  componentType: 'Canvas',
  name: Canvases.selfAssessmentTax,
  header: getSimpleHeader('Self tax payments', [
    deleteHeaderItem(text('Do you want to delete this tax details?', 'lightSubtitle'), 'deleteSelfTaxPayment', {
      list: `${selfTaxPayments}.all`,
      details: [
        ['Amount paid', 'amount', { rupee: true }],
        ['Date of payment', 'date', { date: true }],
        ['Challan No.', 'challanNo'],
        ['BSR Code', 'bsrCode'],
      ],
    }),
  ]),
  listedOn: Canvases.taxesPaidDashboard,
  // Banks restart their challan numbers every day, so the number alone does not identify a payment.
  namedBy: ['challanNo', 'date', 'bsrCode', 'amount'],
  context: { queryArguments: ofPassedIndex },
  components: [
    text('Provide details about any Advance Tax or Self Assessment Tax paid', 'title'),
    paid.amount('amount', 'Amount Paid *', { errorKey: 'amount' }),
    paid.checkedDate('date', 'Date of payment *', [], { errorKey: 'date' }),
    paid.text('bsrCode', 'BSR Code of the bank you deposited with *', {
      keyPadType: 'Numeric',
      errorKey: 'BSR_Code',
      rightComponent: inChallan('BSR Code', 'BSR code'),
    }),
    paid.text('challanNo', 'Challan Serial No *', {
      keyPadType: 'Numeric',
      errorKey: 'challanNo',
      rightComponent: inChallan('Challan No.', 'Challan no.'),
    }),
    done('NEXT', Canvases.selfAssessmentTax, { mutation: 'updateSelfTaxPayment', record: payment }),
    deleteIncomeAlert('deleteSelfTaxPayment'),
    helpBottomSheet('SelfAssessmentTax'),
  ],
};

const tds = `${otherTds}.tds`;
const deducted = fieldsOf(tds, otherTdsErrors);

const yearText = (year: number) => `${year}-${year + 1}`;
const earliestYear = 2011;
const years = Array.from({ length: season.financialYear - earliestYear + 1 }, (_, ago) => {
  const year = season.financialYear - ago;
  return [yearText(year), year] as const;
});
export const yearLabels = Object.fromEntries(years.map(([label, year]) => [year, label]));

/** Tax deducted at source by anyone but an employer. */
export const tdsNonSalary: Canvas = {
  componentType: 'Canvas',
  name: Canvases.tdsNonSalary,
  header: getSimpleHeader('Tax Deducted At Source', [
    deleteHeaderItem(text('Do you want to delete this TDS entry?', 'lightSubtitle'), 'deleteTdsNonSalary', {
      list: `${otherTds}.all`,
      details: [
        ['Name of Deductor', 'nameOfThePersonWhoDeductedTax'],
        ['TAN of deductor', 'tanOfDeductor'],
        ['TDS credited to current year', 'taxAmountCreditedToCurrentYear', { rupee: true }],
        ['Income', 'amountPaid', { rupee: true }],
        ['Total Tax Deducted', 'amountDeducted', { rupee: true }],
        ['Type of Income', 'typeOfIncome', { enumKey: `${tds}.typeOfIncome` }],
        ['Financial year', 'deductedYear', { labels: yearLabels }],
      ],
    }),
  ]),
  listedOn: Canvases.taxesPaidDashboard,
  // All deposits at one bank share its TAN.
  namedBy: [
    'tanOfDeductor',
    ...['amountDeducted', 'taxAmountCreditedToCurrentYear', 'amountPaid', 'typeOfIncome', 'deductedYear'],
  ],
  context: { queryArguments: ofPassedIndex },
  components: [
    text('Provide this information from TDS certificate provided by deductor', 'title'),
    deducted.text('tanOfDeductor', 'TAN of Deductor *', { allCaps: true, errorKey: 'tanOfDeductor' }),
    deducted.text('nameOfThePersonWhoDeductedTax', 'Name of Deductor *', {
      errorKey: 'nameOfThePersonWhoDeductedTax',
    }),
    deducted.amount('amountDeducted', 'Total Tax Deducted *', {
      description: 'Leave it blank if not deducted in the name of assessee.',
      errorKey: 'amountDeducted',
    }),
    deducted.amount('taxAmountCreditedToCurrentYear', 'Tax Deducted claimed for this year *', {
      description: 'Usually this amount is same as Total Tax Deducted.',
      errorKey: 'taxAmountCreditedToCurrentYear',
    }),
    deducted.amount('amountPaid', 'Income against which TDS was deducted *', { errorKey: 'amountPaid' }),
    deducted.choice('typeOfIncome', 'Type of Income', {
      items: [
        ['Choose Option', null],
        ['Salary', 'SALARY'],
        ['Other Sources', 'OTHER_SOURCES'],
        ['House Property', 'HOUSE_PROPERTY'],
        ['Capital Gain', 'CAPITAL_GAIN'],
        ['Business & Profession', 'BUSINESS_AND_PROFESSION'],
        ['Exempt Income', 'EXEMPT_INCOME'],
        ['Not Applicable - TDS us 194N', 'NOT_APPLICABLE_US_194_N'],
      ],
      errorKey: 'TypeOfIncome',
    }),
    deducted.choice('deductedYear', 'Financial Year in which TDS was deducted *', {
      description: `Usually this is the same as the Financial Year of the return (${yearText(season.financialYear)}).`,
      items: [['Choose Option', null], ...years],
      errorKey: 'deductedYear',
    }),
    done('Done', Canvases.tdsNonSalary, { mutation: 'updateTdsNonSalary', record: tds }),
    deleteIncomeAlert('deleteTdsNonSalaryOrImmovableProperty'),
  ],
};
