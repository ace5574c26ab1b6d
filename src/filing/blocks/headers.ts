import { Canvases, type CanvasName, names } from '@/filing/names';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import type {
  Component,
  Condition,
  Header,
  TabbedHeaderComponent,
  TabComponent,
  TextComponent,
} from '@/workflow/types';
import { goBackIcon, navigate, replaceComponent, toggleVisibility, trackAnalyticEvent, trackScreen } from './actions';
import { text } from './cards';
import { questionAboutRecord, type RecordDetails } from './whichRecord';

export function getSimpleHeader(title: string, right: Component[] = [], condition?: Condition): Header {
  return {
    componentType: 'SimpleHeader',
    name: 'header',
    title,
    left: [goBackIcon],
    right,
    ...(condition ? { condition: [condition] } : null),
  };
}

/** Opens the summary of the whole return. */
export const reviewMyItr: Component = {
  componentType: 'View',
  name: 'review-itr-cta',
  components: [{ componentType: 'Text', value: 'REVIEW', textType: 'action', color: 'cta' }],
  actions: [
    trackAnalyticEvent({ eventName: EVENT_TEXT_CLICKED, action: 'REVIEW' }),
    trackScreen(Canvases.taxSummary),
    navigate(Canvases.taxSummary, true),
  ],
};

export const gotForwardIconNoAction: Component = { componentType: 'Icon', iconName: 'chevron-right' };

/** "DELETE" in a header. It asks first, with the `deleteIncomeAlert` that the canvas must contain. */
export const deleteHeaderItem = (question: TextComponent, action: string, marks: RecordDetails): Component => ({
  componentType: 'View',
  components: [{ componentType: 'Text', value: 'DELETE', textType: 'action', color: 'error' }],
  actions: [
    toggleVisibility('confirmDeleteElement', true),
    replaceComponent('confirmDelete', { ...questionAboutRecord(question, marks), name: 'confirmDelete' }),
    trackAnalyticEvent({ eventName: EVENT_TEXT_CLICKED, action, label: 'DELETE' }),
  ],
});

type Tab = [headText: string, canvas: CanvasName, name?: string];
/** The canvas whose tab is open, or a condition for each tab that is decided when the header is drawn. */
type Open = CanvasName | ((canvas: CanvasName) => TabComponent['active']);

const tabbedHeader = (
  name: string,
  title: string,
  tabs: Tab[],
  open: Open,
  right: Component[],
): TabbedHeaderComponent => ({
  componentType: 'TabbedHeader',
  name,
  title,
  left: [goBackIcon],
  right,
  tabs: tabs.map(([headText, canvasId, tabName]) => ({
    componentType: 'Tab',
    headText,
    canvasId,
    ...(tabName ? { name: tabName } : null),
    active: typeof open === 'function' ? open(canvasId) : canvasId === open,
  })),
});

/** Header of the five dashboards of a return. */
export const getMainTabbedHeader = (open: Open, showReview = true): Header =>
  tabbedHeader(
    names.mainTab,
    'My ITR',
    [
      ['Personal Info', Canvases.personalInfoDashboard, 'permanent-tab'],
      ['Income Sources', Canvases.incomeDashboard],
      ['Deductions', Canvases.deductionsDashboard],
      ['Taxes Paid', Canvases.taxesPaidDashboard],
      ['Bank Info', Canvases.bankInfo],
    ],
    open,
    showReview ? [reviewMyItr] : [],
  );

const baseTaxRecord = 'user.baseEntity.baseTaxRecord';

const salaryDetails: RecordDetails = {
  list: `${baseTaxRecord}.salarySection.all`,
  inQuestion: 'nameOfEmployer',
  details: [
    ['Employer TAN', 'tanOfEmployer'],
    ['Chargeable Income', 'incomeChargeableUnderHeadSalary', { rupee: true }],
    ['TDS Deducted', 'tdsSalary', { rupee: true }],
  ],
};

/** Header of the three canvases that edit one salary. */
export const getSalaryTabbedHeader = (open: CanvasName, deleteQuestion: TextComponent): Header =>
  tabbedHeader(
    names.salaryTab,
    'Your Salary',
    [
      ['Employer details', Canvases.employerDetails],
      ['Income details', Canvases.salaryFields],
      ['TDS Details', Canvases.tdsSalary],
    ],
    open,
    [deleteHeaderItem(deleteQuestion, 'deleteSalary', salaryDetails)],
  );

/** Header of the two canvases about the person. */
export const getPersonalTabbedHeader = (open: CanvasName): Header =>
  tabbedHeader(
    names.personalTab,
    open === Canvases.address ? 'Address details' : 'Personal Info',
    [
      ['About you', Canvases.permanent, 'permanent-tab'],
      ['Address details', Canvases.address, 'address-tab'],
    ],
    open,
    [],
  );

const houses = `${baseTaxRecord}.housePropertySection`;
const houseDetails: RecordDetails = {
  list: `${houses}.all`,
  details: [
    ['Door / Block number', 'address.flatDoorBlockNumber'],
    ['Area / Locality', 'address.areaLocality'],
    ['House Property Type', 'houseOccupanyType', { enumKey: `${houses}.houseProperty.houseOccupanyType` }],
    ['Annual rent', 'annualRent', { rupee: true }],
    ['Interest Paid', 'interestPaidForFinancialYear', { rupee: true }],
  ],
};

/** Header of the two canvases that edit one house. */
export const getHpTabbedHeader = (open: CanvasName): Header =>
  tabbedHeader(
    names.hpTab,
    'House Property',
    [
      ['Income details', Canvases.houseProperty],
      ['House Address', Canvases.housePropertyAddress],
    ],
    open,
    [
      deleteHeaderItem(
        text('All details of this House Property will be deleted', 'lightSubtitle'),
        'deleteHouseProperty',
        houseDetails,
      ),
    ],
  );

const doneeName = `${baseTaxRecord}.deductionSection.deduction80G.doneeName`;
const donationDetails: RecordDetails = {
  list: `${baseTaxRecord}.deductionSection.allDeduction80G`,
  inQuestion: 'doneeName',
  details: [
    ['Donee PAN', 'doneePAN'],
    ['Donation (cash)', 'userInputCashDonation', { rupee: true }],
    ['Donation (non cash)', 'userInputNonCashDonation', { rupee: true }],
    ['Town / City', 'address.townCityDistrict'],
    ['Address line', 'address.areaLocality'],
  ],
};

/** Header of the two canvases that edit one donation. */
export const get80gTabbedHeader = (open: CanvasName): Header =>
  tabbedHeader(
    names.ded80gTab,
    'Section 80G',
    [
      ['Donation details', Canvases.deductions80g],
      ['Donee address', Canvases.doneeAddress80g],
    ],
    open,
    [
      deleteHeaderItem(
        text('Do want to delete donations from MACRO ?', 'lightSubtitle', {
          macros: [{ name: 'MACRO', dataKey: doneeName }],
        }),
        'deleteDeduction80G',
        donationDetails,
      ),
    ],
  );
