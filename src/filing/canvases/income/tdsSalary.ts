/*
 * Builds the form for the employer's TAN and the tax deducted from one salary. The canvas works on
 * the salary whose index was passed to it, and the fields edit that record in place. DONE saves
 * just these two fields with updateSalary, the mutation that the amounts tab also uses, and then
 * goes back. Unlike that tab, it passes no onResult: going back is simply the next action in the
 * list.
 */
import { goBackAction, trackAnalyticEvent } from '@/filing/blocks/actions';
import { nodeText, stickyButton, text } from '@/filing/blocks/cards';
import { fieldsOf } from '@/filing/blocks/fields';
import { getSalaryTabbedHeader } from '@/filing/blocks/headers';
import { ofPassedIndex, saveRecord } from '@/filing/blocks/saves';
import { deleteIncomeAlert, helpBottomSheet, helpIcon, okayButton } from '@/filing/blocks/sheets';
import { Canvases } from '@/filing/names';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import type { Canvas } from '@/workflow/types';
import { baseTaxRecord, validationResult } from '../nodes';
import { employerNames, salary, salaryErrors } from './nodes';
import { deleteSalaryQuestion } from './salaryRecord';

/**
 * The text builder is renamed to field because `text` from the cards, which makes plain
 * paragraphs, is imported under that name as well.
 */
const { text: field, amount } = fieldsOf(salary, salaryErrors);

/**
 * The form takes one total for each employer and not one amount per quarter: with 5,000 deducted
 * in each of four quarters, the user enters 20,000. The closing button is passed in here as the
 * last item, with its own tracking event.
 */
const tdsHelp = helpIcon('How to add TDS deducted?', [
  text('Note: If you upload your form-16 this will be auto-read'),
  text('1) Please look for Part A in your form-16'),
  text('2) You will need to add the total of tds paid for all quarters for the duration'),
  text('3) If you have multiple jobs, ensure you add only TDS for the respective employer in the salary record'),
  text('4) You can find the salary TDS in form-26AS & AIS also'),
  okayButton(trackAnalyticEvent({ eventName: EVENT_BUTTON_CLICKED, label: 'Okay', header: 'How to add TDS deducted' })),
]);

/** Last tab of a salary: the tax that the employer deducted. */
export const tdsSalary: Canvas = {
  componentType: 'Canvas',
  name: Canvases.tdsSalary,
  header: getSalaryTabbedHeader(Canvases.tdsSalary, deleteSalaryQuestion('Salary')),
  listedOn: Canvases.taxesPaidDashboard,
  namedBy: employerNames,
  context: {
    queryArguments: ofPassedIndex,
    dataNodes: [`${baseTaxRecord}.salarySection.count`, validationResult],
  },
  components: [
    nodeText(`${salary}.nameOfEmployer`, 'title'),
    field('tanOfEmployer', 'TAN of Employer *', {
      errorKey: null,
      allCaps: true,
      description: 'In your Form-16, find this under Part-A - TAN of Deductor',
    }),
    amount('tdsSalary', 'TDS Deducted *', {
      errorKey: 'tdsSalary',
      description: 'Find this in Part-A of Form-16 or Form-26AS or AIS',
      rightComponent: tdsHelp,
    }),
    stickyButton('DONE', [
      saveRecord({ mutation: 'updateSalary', record: salary, nodes: ['tanOfEmployer', 'tdsSalary'] }),
      goBackAction,
    ]),
    deleteIncomeAlert('deleteSalary'),
    helpBottomSheet('TdsSalary'),
  ],
};
