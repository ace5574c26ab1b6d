import {
  call,
  goBackAction,
  makeAToast,
  on,
  toggleVisibility,
  trackAnalyticEvent,
  when,
} from '@/filing/blocks/actions';
import { ItrDeadlineBanner, onPainted, text } from '@/filing/blocks/cards';
import { all, equal, isSupportedITR, not, notEqual } from '@/filing/blocks/conditions';
import { emptyString, trueConstant } from '@/filing/blocks/constants';
import { getSimpleHeader, gotForwardIconNoAction } from '@/filing/blocks/headers';
import { mandatorySheet, trackedButton } from '@/filing/blocks/sheets';
import type { Hosts } from '@/filing/hosts';
import { Canvases, type CanvasName } from '@/filing/names';
import { EVENT_BOTTOM_SHEET_STATE_CHANGE, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import type { Canvas, Component } from '@/workflow/types';
import { baseEntity, baseTaxRecord, summary } from '../nodes';
import { sections, whichItr } from './nodes';
import { errorsPage } from './startFiling';

/** Label of each section in the validation result, and the canvas on which the user corrects it. */
const SECTIONS: Record<string, [text: string, canvas: CanvasName]> = {
  [`${baseEntity}.address`]: ['Address details', Canvases.address],
  [`${baseTaxRecord}.deductionSection.deduction80G`]: ['Deductions section 80G', Canvases.deductionsDashboard],
  [`${baseEntity}.permanent`]: ['Permanent Information', Canvases.permanent],
  [`${baseTaxRecord}.housePropertySection`]: ['Income from House Property', Canvases.incomeDashboard],
  [`${baseTaxRecord}.individualTaxRecord.salarySection`]: ['Salary Income', Canvases.incomeDashboard],
  [`${baseTaxRecord}.individualTaxRecord.otherIncome`]: ['Income from Other Sources', Canvases.otherIncome],
  [`${baseTaxRecord}.capitalGainSection`]: ['Capital gains', Canvases.capitalGains],
  [`${baseTaxRecord}.deductionSection`]: ['Deductions', Canvases.deductionsDashboard],
  [`${baseEntity}.bankAccountSection`]: ['Additional Information', Canvases.bankInfo],
  [`${baseTaxRecord}.selfTaxPaymentSection`]: ['Self Assessment Tax', Canvases.taxesPaidDashboard],
  [`${baseTaxRecord}.tdsNonSalarySection`]: ['TDS Non Salary', Canvases.taxesPaidDashboard],
};

const column = <Place extends 0 | 1>(place: Place) =>
  Object.fromEntries(Object.entries(SECTIONS).map(([path, entry]) => [path, entry[place]]));

const staticValueLookUp = column(0);
const canvasLookUp = column(1);

const errorScreens = 'errorScreens';
const hasChecked = 'hasCheckedUnhandledErrors';
const UNKNOWN_SECTION = 'absentScreensRedirectBottomSheet';
const NO_FIELD = 'noFieldPresentRedirectBottomSheet';
const OTHER_FORM = 'nonITR1ErrorScreenBottomSheet';
const OTHER_FORM_HEADER = 'NonITR1 Error Screen Bottom Sheet';

const redirectToWeb = `${summary}.redirectToWeb`;
const isItr1 = equal(whichItr, 'ITR1');

/** In a condition, a path stands for the node's value, so the paths are compared as constants. */
const knownSections = Object.keys(SECTIONS).map((value, index) => ({ name: `knownSection${index}`, value }));
const isUnknown = all(...knownSections.map(({ name }) => notEqual(`${errorScreens}.item`, name)));

const row = (hosts: Hosts): Component => ({
  componentType: 'SimpleCard',
  components: [
    {
      componentType: 'View',
      style: { flexDirection: 'row', alignItems: 'center' },
      components: [
        text('MACRO', 'subtitle', {
          macros: [{ name: 'MACRO', dataKey: `${errorScreens}.item` }],
          staticValueLookUp,
          style: { flex: 1 },
          condition: [not(isUnknown)],
        }),
        text('Other details, on the Tallix website', 'subtitle', { style: { flex: 1 }, condition: [isUnknown] }),
        gotForwardIconNoAction,
      ],
    },
  ],
  actions: [
    ...on('Render', { actionType: 'LoopedRender', iterationNode: errorScreens }),
    { actionType: 'NavigateFromLookup', canvasLookUp, isNewRoute: true, dataKey: `${errorScreens}.item` },
    ...when(isUnknown, call('OpenLink', errorsPage(hosts))),
    trackAnalyticEvent({ eventName: EVENT_TEXT_CLICKED, action: 'fix_errors', header: 'Additional Error Details' }),
  ],
});

interface WebSheet {
  name: string;
  heading: string;
  header: string;
  texts: string[];
  leave: string;
}

/** A sheet that leads to the web site. It stays open until the user chooses what comes next. */
const webSheet = (hosts: Hosts, { name, heading, header, texts, leave }: WebSheet, more: Partial<Component> = {}) => ({
  ...mandatorySheet({
    name,
    heading,
    isWarning: true,
    content: texts.map((each) => text(each, 'lightSubtitle')),
    footer: [
      trackedButton(
        'Go to Tallix',
        header,
        [call('OpenLink', errorsPage(hosts))],
        { name: 'final-proceed-cta' },
        'click',
      ),
      trackedButton(leave, header, [goBackAction], { name: 'alternate-cta', buttonType: 'tertiary' }, 'click'),
    ],
  }),
  ...more,
});

const APOLOGY = 'We regret the inconvenience but we strive to give you an accurate filing!';
const BACK_TO_VONTRA =
  'you can come back to e-file on Vontra or download the JSON on Web to e-file on the IT Dept portal.';

const unknownSection = (hosts: Hosts): Component => ({
  componentType: 'View',
  components: [
    webSheet(hosts, {
      name: UNKNOWN_SECTION,
      heading: 'Some errors in your e-filing',
      header: 'Absent Screen Redirect Bottom Sheet',
      texts: [
        'Oops, looks like there are some additional errors that need to be fixed. Please fix the errors on Tallix Website',
        `Once you fix the errors, ${BACK_TO_VONTRA} ${APOLOGY}`,
      ],
      leave: 'Go Back',
    }) as Component,
  ],
  actions: on(
    'Render',
    ...when(
      all(notEqual(redirectToWeb, trueConstant.name), isItr1, notEqual(hasChecked, trueConstant.name)),
      call('UnhandledErrorRedirectToWeb', errorScreens, staticValueLookUp, UNKNOWN_SECTION, hasChecked),
    ),
  ),
});

const noField = (hosts: Hosts): Component =>
  webSheet(
    hosts,
    {
      name: NO_FIELD,
      heading: 'Salary breakdown is needed',
      header: 'Absent Fields Redirect Bottom Sheet',
      texts: [
        'We need the breakdown of the exemptions in the Salary u/s 10 to recommend the right regime. Please fill the breakdown of the exemptions in Tallix website.',
        `Once you add the breakdown ${BACK_TO_VONTRA} ${APOLOGY}`,
      ],
      leave: 'I have fixed the errors',
    },
    {
      isHidden: false,
      condition: [equal(redirectToWeb, trueConstant.name), isItr1],
      actions: on(
        'Render',
        trackAnalyticEvent({
          eventName: EVENT_BOTTOM_SHEET_STATE_CHANGE,
          action: 'open',
          label: 'absentFieldsRedirectBottomSheet',
        }),
      ),
    },
  ) as Component;

const otherForm = ({ webApi }: Hosts): Component =>
  mandatorySheet({
    name: OTHER_FORM,
    label: 'nonSupportedITRErrorScreenBottomSheet',
    heading: 'Continue to website for advanced sections!',
    isWarning: true,
    isHidden: false,
    condition: [isSupportedITR(false), notEqual(whichItr, emptyString.name)],
    content: [
      text(
        'The app doesn’t support some advanced sections at the moment. Don’t worry, all your data has been saved and will be available on web.',
        'lightSubtitle',
      ),
    ],
    footer: [
      trackedButton('Ok, I understand', OTHER_FORM_HEADER, [goBackAction], { name: 'alternate-cta' }, 'click'),
      trackedButton(
        'Continue to Web',
        OTHER_FORM_HEADER,
        [
          toggleVisibility(OTHER_FORM, false),
          {
            actionType: 'ExitSketch',
            routeId: RouteNames.ITR_WEB_VIEW,
            routeParams: { uri: `${webApi}/paytax/EfilingErrors` },
          },
        ],
        { name: 'final-proceed-cta', buttonType: 'secondary' },
        'click',
      ),
    ],
  });

/** The sections with missing or wrong details. Each opens the canvas on which the user corrects them. */
export const efilingErrors = (hosts: Hosts): Canvas => ({
  componentType: 'Canvas',
  name: Canvases.efilingErrors,
  minSupportedVersion: 12,
  followsScreens: true,
  header: getSimpleHeader('Enter missing details'),
  context: {
    canvasConstants: [{ name: hasChecked, value: false }, ...knownSections],
    dataNodes: [`${sections}.item`],
    operations: [
      {
        domain: 'List',
        operator: 'Any',
        listNode: sections,
        subKey: 'isValid',
        lambda: 'isFalse',
        resultKey: 'hasErrors',
      },
      {
        domain: 'List',
        operator: 'Filter',
        listNode: sections,
        subKey: 'isValid',
        lambda: 'isFalse',
        resultKey: errorScreens,
      },
    ],
  },
  components: [
    text(
      'Please complete the missing mandatory details to ensure we can continue to file your IT return successfully',
      'lightSubtitle',
    ),
    row(hosts),
    onPainted(notEqual('hasErrors', trueConstant.name), makeAToast('Nothing is missing in your return'), goBackAction),
    unknownSection(hosts),
    noField(hosts),
    otherForm(hosts),
    {
      componentType: 'View',
      components: [],
      actions: on('Render', call('trackFixErrors', errorScreens, staticValueLookUp)),
    },
    ItrDeadlineBanner(),
  ],
});
