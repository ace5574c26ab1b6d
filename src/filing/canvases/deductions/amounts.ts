import { goBackAction, toggleVisibility, trackScreen } from '@/filing/blocks/actions';
import { genericAddDataCard, stickyButton, text } from '@/filing/blocks/cards';
import { fieldsOf } from '@/filing/blocks/fields';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { saveRecord, saveWithLoadingSheet } from '@/filing/blocks/saves';
import { continueOnDesktop, loadingBottomSheet } from '@/filing/blocks/sheets';
import type { Hosts } from '@/filing/hosts';
import { Canvases, type CanvasName, names } from '@/filing/names';
import type { Action, Canvas } from '@/workflow/types';
import { baseTaxRecord } from '../nodes';
import { deductionSection, individualDeductions } from './nodes';

const done = (canvas: CanvasName, save: Action) =>
  stickyButton('DONE', [save, goBackAction, trackScreen(Canvases.deductionsDashboard, canvas)]);

const { amount } = fieldsOf(deductionSection);

const save80C = saveRecord({
  mutation: 'updateDeduction80C',
  record: `${deductionSection}.deduction80C`,
  isInList: false,
});
const saveNeighbours = saveRecord({
  mutation: 'updateOtherDeductions',
  record: deductionSection,
  nodes: ['sec80CCC', 'sec80CCD1', 'sec80CCD2'],
  isInList: false,
});

/** Savings, pensions and the interest of savings accounts. */
export const deductions80cce: Canvas = {
  componentType: 'Canvas',
  name: Canvases.deductions80cce,
  header: getSimpleHeader('Popular Deductions'),
  components: [
    text('80C (PPF, Life Insurance, ELSS Mutual funds etc.), NPS, Interest earned on Savings Bank Account', 'subtitle'),
    amount('deduction80C.sec80CDeductions', 'Section 80C', {
      description:
        'You can claim a deduction of upto Rs. 1,50,000 u/s 80C. Add up all your 80C deduction and specify total here',
      errorKey: 'deductionsForIndividualOrHUF.deductionsFromSection80C.sec80CDeductions.0.amount',
    }),
    amount('sec80CCC', 'Section 80CCC', {
      description: 'Contribution amount to Pension Plan / Annuity Fund for Section 80CCC',
      errorKey: 'deductionsForIndividual.deductionUS80CCC.annuityPlanOfLIC',
    }),
    amount('sec80CCD1', 'Section 80CCD (1) and (1B)', {
      description:
        'Enter the combined value of section 80CCD(1) & CCD(1B). We will automatically split it to give you maximum tax savings & fill in your tax return',
      errorKey: 'deductionsForIndividual.deductionUS80CCD.employeeContribution',
    }),
    amount('sec80CCD2', 'Section 80CCD(2)', {
      description: 'Employers contribution towards NPS (upto 10% of Salary)',
      errorKey: 'deductionsForIndividual.deductionUS80CCD2.employerContributionUnderNPS',
    }),
    // The server calculates it from the interest entered as other income.
    fieldsOf(`${baseTaxRecord}.individualHUFDeductions`, deductionSection).amount('sec80TTA', 'Section 80TTA', {
      description: 'Deduction for Interest earned on Savings Bank Account',
      errorKey: 'deductionsForIndividualOrHUF.deductionUS80TTA',
      disabled: true,
    }),
    // One save for two records: the form stays open until both are saved.
    done(Canvases.deductions80cce, { ...save80C, mutations: [...save80C.mutations, ...saveNeighbours.mutations] }),
  ],
};

const loan = fieldsOf(individualDeductions, `${deductionSection}.deductionsForIndividual`).amount;
const saveLoans = { mutation: 'updateIndividualDeductions', record: individualDeductions, isInList: false };
const saving = 'deductionsOther.saving';

/** Interest on loans for education, a home or an electric vehicle. */
export const deductionsOther = (hosts: Hosts): Canvas => ({
  componentType: 'Canvas',
  name: Canvases.deductionsOther,
  header: getSimpleHeader('Other deductions'),
  components: [
    loan('sec80E', 'Section 80E', {
      description:
        'Interest paid by you on loan taken out by you. Loan can be for yourself or your spouse or your children or Dependent Children',
      errorKey: 'deductionUS80E.userDefinedTotal',
    }),
    loan('sec80EE', 'Section 80EE - Interest on Home Loan', {
      description:
        'This loan should be sanctioned between April 1st, 2016 to March 31st 2017. The value of the house can be upto Rs. 50 Lakhs and the total home loan can be upto Rs. 35 Lakhs. Deduction can be claimed upto Rs.50,000.',
      errorKey: 'deductionUS80EE',
    }),
    loan('sec80EEA', 'Section 80EEA - Interest on Home Loan', {
      description:
        'This loan should be sanctioned between April 1st, 2019 to March 31st 2022. The value of the house can be upto Rs. 45 Lakhs. Deduction can be claimed upto Rs. 1.5 lakhs.',
      errorKey: 'deductionUS80EEA',
    }),
    loan('sec80EEB', 'Section 80EEB - Electric Vehicle Loan', {
      description:
        'This loan should be sanctioned between April 1st, 2019 to March 31st 2023. Deduction can be claimed upto Rs. 1.5 lakhs.',
      errorKey: 'deductionUS80EEB',
    }),
    genericAddDataCard(
      'Add more deductions',
      '80DD, 80GG, 80U etc.',
      saveWithLoadingSheet(saving, {
        ...saveLoans,
        onResult: [toggleVisibility(names.continueOnDesktopSheet, true)],
      }),
    ),
    done(Canvases.deductionsOther, saveRecord(saveLoans)),
    continueOnDesktop(hosts, '/paytax/MoreDeductions'),
    loadingBottomSheet(saving),
  ],
});

const health = `${deductionSection}.deduction80D`;
const spent = (name: string, title: string, description: string) =>
  fieldsOf(health).amount(name, title, { errorKey: null, description });

/** Medical insurance and check-ups. */
export const deductions80d: Canvas = {
  componentType: 'Canvas',
  name: Canvases.deductions80d,
  header: getSimpleHeader('Section 80D'),
  components: [
    text('For Self and family', 'subtitle'),
    spent(
      'medicalInsurancePremiumIndividual',
      'Medical Insurance Premium',
      'Medical insurance premium paid by you for Self, Spouse, Dependent Children',
    ),
    spent(
      'healthCheckupIndividual',
      'Preventive Health Check-Up Fees',
      'Health check-up expenses paid by you for Self, Spouse, Dependent Children',
    ),
    text('For Parents', 'subtitle'),
    fieldsOf(health).amount('parentAgeGroup', "Parent's age group"),
    spent(
      'medicalInsurancePremiumParent',
      'Medical Insurance Premium',
      'Medical insurance premium paid by you for Parents',
    ),
    spent('healthCheckupParent', 'Preventive Health Check-Up Fees', 'Health check-up expenses paid by you for Parents'),
    done(Canvases.deductions80d, saveRecord({ mutation: 'updateDeduction80D', record: health, isInList: false })),
  ],
};
