import {
  call,
  goBackAction,
  navigate,
  saveFailedToast,
  tabChange,
  trackAnalyticEvent,
  trackScreen,
} from '@/filing/blocks/actions';
import { nodeText, stickyButton, text } from '@/filing/blocks/cards';
import { notEqual } from '@/filing/blocks/conditions';
import { fieldsOf } from '@/filing/blocks/fields';
import { getSalaryTabbedHeader, getSimpleHeader } from '@/filing/blocks/headers';
import { ofPassedIndex, saveRecord } from '@/filing/blocks/saves';
import { searchWithResults } from '@/filing/blocks/search';
import { deleteIncomeAlert, helpBottomSheet } from '@/filing/blocks/sheets';
import { Canvases, names } from '@/filing/names';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import type { Canvas, Component } from '@/workflow/types';
import { baseTaxRecord, validationResult } from '../nodes';
import { employerNames, salary, salaryErrors } from './nodes';
import { deleteSalaryQuestion, salaryTabs } from './salaryRecord';

const whichItr = 'user.baseEntity.summary.whichItr';
const { text: field, choice, pinCode } = fieldsOf(salary, salaryErrors);

const searchLink: Component = {
  componentType: 'View',
  style: { flexDirection: 'row', alignItems: 'center' },
  components: [
    { componentType: 'Icon', iconName: 'search', iconType: 'active', size: 's' },
    text('Search your Employer', 'action', { color: 'primary' }),
  ],
  actions: [
    trackAnalyticEvent({ eventName: EVENT_TEXT_CLICKED, action: 'SearchEmployer' }),
    trackScreen(Canvases.employerSearch, Canvases.employerDetails),
    navigate(Canvases.employerSearch, true),
  ],
};

const addressErrors = 'employer.addressForEmployer';

/** The simplest return, ITR-1, does not need the address of the employer. */
const address: Component = {
  componentType: 'View',
  condition: [notEqual(whichItr, 'ITR1')],
  style: { gap: 16 },
  components: [
    text('Employer Address', 'title'),
    pinCode(
      'employerAddress.pincode',
      'Pincode *',
      ['employerAddress.cityOrTownOrDistrictField', 'employerAddress.stateInIndia'],
      { errorKey: `${addressErrors}.pincode` },
    ),
    field('employerAddress.fullAddressInformation', 'Address Line *', {
      errorKey: `${addressErrors}.fullAddressInformation`,
    }),
    field('employerAddress.cityOrTownOrDistrictField', 'Town / City *', {
      errorKey: `${addressErrors}.cityOrTownOrDistrictField`,
    }),
    choice('employerAddress.stateInIndia', 'State *', {
      graphTypeName: 'State',
      errorKey: `${addressErrors}.stateInIndia`,
    }),
  ],
};

/** First tab of a salary: the employer. */
export const employerDetails: Canvas = {
  componentType: 'Canvas',
  name: Canvases.employerDetails,
  header: getSalaryTabbedHeader(Canvases.employerDetails, deleteSalaryQuestion('salary')),
  listedOn: Canvases.incomeDashboard,
  namedBy: employerNames,
  context: {
    queryArguments: ofPassedIndex,
    dataNodes: [
      `${baseTaxRecord}.salarySection.count`,
      validationResult,
      `${salary}.employerAddress.pincode`,
      `${salary}.employerAddress.fullAddressInformation`,
      `${salary}.employerAddress.cityOrTownOrDistrictField`,
      `${salary}.employerAddress.stateInIndia`,
    ],
    // Saved together with the address.
    canvasConstants: [{ name: `${salary}.employerAddress.country`, value: 'INDIA' }],
  },
  components: [
    searchLink,
    field('nameOfEmployer', 'Name of Employer', { errorKey: 'employer.name' }),
    choice('employerCategory', 'Employer Type *', { errorKey: 'employer.employerCategory' }),
    text('Upload Form 16 to avoid manual entry', 'action', {
      color: 'cta',
      actions: [
        trackAnalyticEvent({ eventName: EVENT_TEXT_CLICKED, action: 'EmployerUploadForm16' }),
        { actionType: 'ExitSketch', routeId: RouteNames.UPLOAD_FORM16_ROUTE },
      ],
    }),
    address,
    stickyButton('NEXT', [
      saveRecord({
        mutation: 'updateSalary',
        record: salary,
        nodes: ['nameOfEmployer', 'employerCategory', 'tanOfEmployer', 'employerAddress'],
        returnValue: 'nameOfEmployer',
      }),
      tabChange(salaryTabs.income, names.salaryTab),
      trackScreen(Canvases.salaryFields, Canvases.employerDetails),
    ]),
    deleteIncomeAlert('deleteSalary'),
    helpBottomSheet('EmployerDetails'),
  ],
};

const input = 'input.employer';
const results = 'employer.results';

/** Searches for an employer, and fills in its name and TAN. */
export const employerSearch: Canvas = {
  componentType: 'Canvas',
  name: Canvases.employerSearch,
  header: getSimpleHeader('Search Employer'),
  listedOn: Canvases.incomeDashboard,
  namedBy: employerNames,
  context: { queryArguments: ofPassedIndex },
  components: searchWithResults({
    title: 'Enter Company Name / Address',
    input,
    find: call('EmployerSearch', [input, results]),
    results,
    hit: [
      nodeText(`${results}.company`, 'heading'),
      text('TAN: MACRO', 'lightSubtitle', { macros: [{ name: 'MACRO', dataKey: `${results}.tans` }] }),
      nodeText(`${results}.address`, 'caption'),
    ],
    onSelect: [
      call('SetEmployerInfo'),
      saveRecord({ mutation: 'updateSalary', record: salary, onResult: [goBackAction], onError: [saveFailedToast] }),
    ],
  }),
};
