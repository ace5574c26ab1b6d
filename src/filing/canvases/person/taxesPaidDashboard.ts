import { tabChange, trackScreen } from '@/filing/blocks/actions';
import {
  dataSection,
  filedNote,
  ItrDeadlineBanner,
  incomeCardWithData,
  stickyButton,
  text,
  unsupportedCard,
} from '@/filing/blocks/cards';
import { equal } from '@/filing/blocks/conditions';
import { addGeneralConstants, zero } from '@/filing/blocks/constants';
import { continueOnDesktop } from '@/filing/blocks/sheets';
import type { Hosts } from '@/filing/hosts';
import { Canvases, names } from '@/filing/names';
import type { Canvas } from '@/workflow/types';
import { isWithoutSalary } from '../income/salaryRecord';
import { baseTaxRecord } from '../nodes';
import { mainTabs } from '../paytaxHeader';
import { otherTds, otherTdsErrors, selfTaxErrors, selfTaxPayments } from './nodes';
import { yearLabels } from './taxPayments';

const from = Canvases.taxesPaidDashboard;
const icon = 'file-document-edit';
const salaries = `${baseTaxRecord}.salarySection`;
const collectedSwitch = 'tcs.switch.default.value';

const ofSalaries = dataSection({
  name: 'salaryCard',
  isEmpty: isWithoutSalary,
  start: {
    title: 'TDS on Salary Income',
    text: 'This is the TDS details on Salaries that you filled in Salary Section',
    label: 'Add your TDS details',
    canvas: Canvases.tdsSalary,
    from,
  },
  filled: incomeCardWithData({
    title: 'TDS on Salary Income',
    listNode: `${salaries}.all`,
    titleNode: `${salaries}.all.nameOfEmployer`,
    canvas: Canvases.tdsSalary,
    from,
    icon,
    rows: [
      { label: 'TDS Deducted', node: `${salaries}.all.tdsSalary`, rupee: true },
      { label: 'Employer TAN', node: `${salaries}.all.tanOfEmployer` },
      {
        label: 'Chargeable Income',
        node: `${salaries}.all.incomeChargeableUnderHeadSalary`,
        rupee: true,
        tellsApart: true,
      },
    ],
    countNode: `${salaries}.count`,
  }),
});

const byChallan = dataSection({
  name: 'sat',
  isEmpty: equal(`${selfTaxPayments}.count`, zero.name),
  start: {
    title: 'Self tax payments',
    text: 'Add entries here if you have voluntarily deposited taxes to the government either as advance tax or self assessment tax.',
    label: 'Add tax details',
    canvas: Canvases.selfAssessmentTax,
    from,
  },
  filled: incomeCardWithData({
    title: 'Self Assessment Tax',
    listNode: `${selfTaxPayments}.all`,
    titleNode: `${selfTaxPayments}.all.bsrCode`,
    canvas: Canvases.selfAssessmentTax,
    from,
    icon,
    rows: [
      { label: 'Amount paid', node: `${selfTaxPayments}.all.amount`, rupee: true },
      { label: 'Challan No.', node: `${selfTaxPayments}.all.challanNo` },
      { label: 'Date of payment', node: `${selfTaxPayments}.all.date`, date: true, tellsApart: true },
    ],
    validationKey: selfTaxErrors,
    countNode: `${selfTaxPayments}.count`,
    add: { title: 'Add another tax details', canvas: Canvases.selfAssessmentTax },
  }),
});

const ofOthers = dataSection({
  name: 'nonSalaryTdsCard',
  isEmpty: equal(`${otherTds}.count`, zero.name),
  start: {
    title: 'TDS on Non-Salary Income',
    text: 'TDS deducted on income from other sources like interest, lottery, professional fee, investment fund, life insurance policy etc.',
    label: 'Add your Non Salary TDS details',
    canvas: Canvases.tdsNonSalary,
    from,
  },
  filled: incomeCardWithData({
    title: 'TDS on Non-Salary Income',
    listNode: `${otherTds}.all`,
    titleNode: `${otherTds}.all.nameOfThePersonWhoDeductedTax`,
    canvas: Canvases.tdsNonSalary,
    from,
    icon,
    rows: [
      { label: 'TAN of deductor', node: `${otherTds}.all.tanOfDeductor` },
      {
        label: 'TDS credited to current year',
        node: `${otherTds}.all.taxAmountCreditedToCurrentYear`,
        rupee: true,
      },
      { label: 'Income', node: `${otherTds}.all.amountPaid`, rupee: true },
      { label: 'Total Tax Deducted', node: `${otherTds}.all.amountDeducted`, rupee: true, tellsApart: true },
      {
        label: 'Type of Income',
        node: `${otherTds}.all.typeOfIncome`,
        enumKey: `${otherTds}.tds.typeOfIncome`,
        tellsApart: true,
      },
      { label: 'Financial year', node: `${otherTds}.all.deductedYear`, labels: yearLabels, tellsApart: true },
    ],
    validationKey: otherTdsErrors,
    countNode: `${otherTds}.count`,
    add: { title: 'Add another Non Salary TDS details', canvas: Canvases.tdsNonSalary },
  }),
});

/** Dashboard of the taxes already paid: deducted by others, or paid by the user. */
export const taxesPaidDashboard = (hosts: Hosts): Canvas => ({
  componentType: 'Canvas',
  name: from,
  header: Canvases.paytaxHeader,
  context: {
    canvasConstants: [...addGeneralConstants(from), { name: collectedSwitch, value: false }],
  },
  components: [
    filedNote,
    text(
      'Specify details regarding tax deducted from your Salary by your employer or your voluntarily deposit of taxes to the government',
      'lightSubtitle',
    ),
    ...ofSalaries,
    ...byChallan,
    ...ofOthers,
    unsupportedCard(
      'Taxes Collected at Source (TCS)',
      collectedSwitch,
      'In this section, you can add TCS entries (For example - on purchase of cars).',
    ),
    ItrDeadlineBanner(),
    stickyButton('NEXT', [tabChange(mainTabs.bankInfo, names.mainTab), trackScreen(Canvases.bankInfo, from)]),
    continueOnDesktop(hosts, '/paytax/TdsSummary'),
  ],
});
