import {
  call,
  goBackAction,
  navigate,
  on,
  refreshCanvas,
  saveFailedToast,
  trackAnalyticEvent,
  trackScreen,
} from '@/filing/blocks/actions';
import {
  filedNote,
  hasNotFiled,
  ItrDeadlineBanner,
  nodeText,
  stickyButton,
  text,
  withChevron,
} from '@/filing/blocks/cards';
import { equal, notEqual, validationError } from '@/filing/blocks/conditions';
import { addGeneralConstants, trueConstant, zero } from '@/filing/blocks/constants';
import { fieldsOf } from '@/filing/blocks/fields';
import { deleteHeaderItem, getSimpleHeader } from '@/filing/blocks/headers';
import { ofPassedIndex, saveRecord } from '@/filing/blocks/saves';
import { searchWithResults } from '@/filing/blocks/search';
import { deleteIncomeAlert } from '@/filing/blocks/sheets';
import { Canvases, names } from '@/filing/names';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import type { Canvas, Component } from '@/workflow/types';
import { bankAccount, bankAccountErrors, bankAccounts, permanentInfo } from './nodes';

const from = Canvases.bankInfo;
const all = `${bankAccounts}.all`;

const saveAadhaar = saveRecord({
  mutation: 'updatePersonalInfo',
  record: permanentInfo,
  nodes: ['aadhaarCardNumber', 'enrollmentNumber'],
  isInList: false,
});

/** Saved as soon as the user leaves it. */
const aadhaarField = (name: string, title: string, errorKey: string) =>
  fieldsOf(permanentInfo, bankAccounts).text(name, title, {
    keyPadType: 'Numeric',
    errorKey,
    actions: on('Blur', saveAadhaar, refreshCanvas),
  });

const line: Component = {
  componentType: 'View',
  components: [],
  style: { flex: 1, height: 1, backgroundColor: 'Border2' },
};

const openAccount = [navigate(Canvases.bankAccount, true), trackScreen(Canvases.bankAccount, from)];

/** The refund goes to the first account. */
const accounts: Component = {
  componentType: 'SimpleCard',
  icon: 'bank',
  errorDetails: validationError(bankAccountErrors),
  components: [
    withChevron([
      text('MACRO (Primary)', 'title', {
        condition: [equal(`${all}.index`, zero.name)],
        macros: [{ name: 'MACRO', dataKey: `${all}.nameOfBank` }],
      }),
      nodeText(`${all}.nameOfBank`, 'subtitle', { condition: [notEqual(`${all}.index`, zero.name)] }),
      text('ACC: MACRO', 'caption', { macros: [{ name: 'MACRO', dataKey: `${all}.accountNumber` }] }),
    ]),
  ],
  actions: [...on('Render', { actionType: 'LoopedRender', iterationNode: all }), ...openAccount],
};

/** Dashboard with the Aadhaar number and the bank accounts for a refund. */
export const bankInfo: Canvas = {
  componentType: 'Canvas',
  name: from,
  header: Canvases.paytaxHeader,
  context: {
    canvasConstants: addGeneralConstants(from),
    dataNodes: [`${bankAccounts}.count`],
  },
  components: [
    filedNote,
    {
      componentType: 'View',
      style: { gap: 4 },
      components: [
        text('Aadhaar details', 'title'),
        text('Your Aadhaar details are mandatory for filing your Income Tax Return', 'lightSubtitle'),
      ],
    },
    aadhaarField('aadhaarCardNumber', 'Aadhaar Card Number', 'aadhaarCardNumber'),
    {
      componentType: 'View',
      style: { flexDirection: 'row', alignItems: 'center', gap: 12 },
      components: [line, text('OR', 'heading'), line],
    },
    aadhaarField('enrollmentNumber', 'Aadhaar Enrollment Number', 'aadhaarEnrollmentNumber'),
    {
      componentType: 'View',
      style: { gap: 4 },
      components: [
        text('Bank Accounts', 'title'),
        text('You will get refund to this bank account if eligible', 'subtitle', { condition: [hasNotFiled] }),
        text('Add a bank account', 'lightSubtitle', {
          color: 'error',
          condition: [equal(names.isStrongValidationsOn, trueConstant.name), equal(`${bankAccounts}.count`, zero.name)],
        }),
      ],
    },
    accounts,
    {
      componentType: 'SimpleCard',
      title: 'Add Another Bank Account',
      icon: 'plus',
      attributes: { type: 'navigation' },
      passData: [['index', `${bankAccounts}.count`]],
      actions: openAccount,
    },
    ItrDeadlineBanner(),
    stickyButton('NEXT', [saveAadhaar, navigate(Canvases.taxSummary, true), trackScreen(Canvases.taxSummary, from)]),
  ],
};

const { text: field } = fieldsOf(bankAccount, bankAccountErrors);
const saveAccount = { mutation: 'updateBankAccount', record: bankAccount };

export const bankAccountForm: Canvas = {
  componentType: 'Canvas',
  name: Canvases.bankAccount,
  header: getSimpleHeader('Bank Account', [
    deleteHeaderItem(text('Do you want to delete this bank account?', 'lightSubtitle'), 'deleteBankAccount', {
      list: all,
      details: [
        ['Name of Bank', 'nameOfBank'],
        ['Account number', 'accountNumber'],
      ],
    }),
  ]),
  listedOn: from,
  namedBy: 'accountNumber',
  context: { queryArguments: ofPassedIndex },
  components: [
    field('accountType', 'Account type', { errorKey: 'accountType' }),
    field('accountNumber', 'Account number', { keyPadType: 'Numeric', allCaps: true, errorKey: 'accountNumber' }),
    text('Search your IFSC Code ', 'action', {
      color: 'primary',
      actions: [
        // Saved first, so that what was typed is there again after the search.
        saveRecord(saveAccount),
        navigate(Canvases.ifscSearch, true),
        trackAnalyticEvent({ eventName: EVENT_TEXT_CLICKED, action: 'searchIFSC' }),
        trackScreen(Canvases.ifscSearch, Canvases.bankAccount),
      ],
    }),
    field('iFSCCode', 'IFSC Code', {
      allCaps: true,
      errorKey: 'IFSCCode',
      actions: on('Change', call('AutofillIfscBankName', [`${bankAccount}.iFSCCode`, `${bankAccount}.nameOfBank`])),
    }),
    field('nameOfBank', 'Name of Bank', { errorKey: 'nameOfBank' }),
    stickyButton('NEXT', [
      saveRecord({ ...saveAccount, onResult: [goBackAction] }),
      trackScreen(Canvases.bankInfo, Canvases.bankAccount),
    ]),
    deleteIncomeAlert('deleteBankAccount'),
  ],
};

const input = 'input.ifsc';
const results = 'bank.results';

/** Searches for a branch and fills in its code and the name of its bank. */
export const ifscSearch: Canvas = {
  componentType: 'Canvas',
  name: Canvases.ifscSearch,
  header: getSimpleHeader('Search Bank'),
  listedOn: from,
  context: { queryArguments: ofPassedIndex },
  components: searchWithResults({
    title: 'Enter Bank / City / Branch name',
    input,
    find: call('IfscSearch', [input, results]),
    results,
    hit: [
      nodeText(`${results}.bank`, 'title'),
      text('MACRO (IFSC)', 'medium', {
        macros: [
          { name: 'MACRO', dataKey: `${results}.branch` },
          { name: 'IFSC', dataKey: `${results}.ifsc` },
        ],
      }),
      nodeText(`${results}.address`, 'caption'),
    ],
    onSelect: [
      call('SetIfscBankInfo'),
      // The account's type and number stay as they were saved.
      saveRecord({
        ...saveAccount,
        nodes: ['iFSCCode', 'nameOfBank'],
        onResult: [goBackAction],
        onError: [saveFailedToast],
      }),
    ],
  }),
};
