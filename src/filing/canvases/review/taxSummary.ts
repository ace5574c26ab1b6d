/*
 * Builds the canvas on which the user looks over the return and starts filing it. The context
 * works out hasErrors from the sections, and together with the tax due and the refund this decides
 * between the errors card, the payment card, the JSON card and the filing buttons. A filing button
 * goes through the mobile check and then either opens the start sheet or has the return checked
 * before payment. If the global validation has not succeeded when the canvas is painted, the user
 * is taken to the errors canvas. Parts that need a host address are functions of hosts, the others
 * are constants.
 */
import { call, navigate, on, toggleVisibility, trackAnalyticEvent, trackScreen } from '@/filing/blocks/actions';
import { goBackIfHasFiled, ItrDeadlineBanner, nodeText, onPainted, summaryDataRow, text } from '@/filing/blocks/cards';
import { any, equal, isNone, not, notEqual } from '@/filing/blocks/conditions';
import { filingSubmissionConstants, nullConstant, trueConstant } from '@/filing/blocks/constants';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { verifyMobileBottomSheet } from '@/filing/blocks/sheets';
import type { Hosts } from '@/filing/hosts';
import { Canvases, names } from '@/filing/names';
import { season } from '@/filing/season';
import {
  EVENT_API_RESPONSE,
  EVENT_BUTTON_CLICKED,
  EVENT_CARD_CLICKED,
  EVENT_CTA_ACTIVATED,
  EVENT_TEXT_CLICKED,
  EVENT_VALIDATION_ERROR,
} from '@/names/events';
import { RouteNames } from '@/names/routes';
import { EventType } from '@/names/tracking';
import type { Action, Canvas, Component, Condition, Key, TextComponent } from '@/workflow/types';
import { baseTaxRecord, productMessage, summary } from '../nodes';
import { paywall, person, regime, sections, whichItr } from './nodes';
import { efileClientProgressView, paymentCompleteOrNotRequired } from './progress';
import {
  declarationCheck,
  efileFormattingCheckView,
  eriConsentCheck,
  iOSFilingDisabled,
  showStartFiling,
  startFilingBottomSheetView,
  validateForPaywall,
} from './startFiling';

/**
 * Serves as the title of the screen and as the header in tracking events, so rewording the title
 * also changes what analytics receive.
 */
const HEADER = 'My Tax Summary';
/**
 * Name by which the sheet is opened and closed, and at the same time its tracking label. The
 * spelling is part of the recorded data.
 */
const DIFFERENCE = 'seeingADifferenrceBottomSheet';
/**
 * Besides naming the sheet, it appears in the tracked action that opens it and as the header of
 * the events sent from inside it.
 */
const TAX_DUE = 'seeingTaxDueBottomSheet';
/**
 * Number of payments already entered, passed as the index when a payment is added. With two
 * payments at places 0 and 1, the index is 2, the first free place. It is listed in dataNodes
 * because the button needs it before the payment canvas opens.
 */
const payments = `${baseTaxRecord}.selfTaxPaymentSection.count`;
/**
 * A path in the store, not an address. OpenLink gets an extra true along with it, which the calls
 * with a ready address leave out.
 */
const paymentLink = `${summary}.taxPaymentLink`;
/**
 * The season in the form that the download calls take, also used in the path of the errors page.
 */
const year = season.path;

/**
 * The main fork of the screen: with tax due the user is asked to pay or to add a payment, and
 * without it the filing buttons and the JSON card can appear.
 */
const noTaxDue = isNone(`${summary}.taxDue`);
/**
 * Used for the result boxes alone. Whether the return can be filed depends on the tax due and the
 * errors, not on a refund.
 */
const noRefund = isNone(`${summary}.refund`);
/**
 * Written by the list operation in the context of the canvas, which looks for a section whose
 * isValid is false. One such section among many is enough, and renaming the key there would cut
 * off this condition.
 */
const hasErrors = equal('hasErrors', trueConstant.name);
/**
 * Keeps payment, download and filing out of sight while the errors card is shown, so that the user
 * first completes the return.
 */
const noErrors = not(hasErrors);

/**
 * The extra properties are spread last. Passing attributes in them therefore replaces formatRupee
 * as well, and it would have to be given again.
 */
const rupees = (dataKey: Key, textType: TextComponent['textType'], more?: Partial<TextComponent>) =>
  nodeText(dataKey, textType, { attributes: { formatRupee: true }, ...more });

/**
 * Leaves the canvases for a route of the app. The errors card, the banner and the sheet about
 * differences share it, so a change of route reaches all three.
 */
const toExperts: Action = {
  actionType: 'ExitSketch',
  routeId: RouteNames.ITR_MARKET_PLACE_ROUTE,
  routeParams: { title: 'Get assistance' },
};

/**
 * One result box: what it shows, when it shows and how it is recorded.
 */
interface Outcome {
  /**
   * Recorded when the box is rendered. It tells in analytics which result the user saw.
   */
  action: string;
  /**
   * Must not overlap with the conditions of the other boxes, since the canvas holds all of them at
   * once and nothing else chooses between them.
   */
  condition: Condition[];
  /**
   * Name of a background colour, such as 'SuccessBG', not a colour value.
   */
  ground: string;
  components: Component[];
}

/** Box with the result of the return. */
const outcome = ({ action, condition, ground, components }: Outcome): Component => ({
  componentType: 'View',
  condition,
  style: { backgroundColor: ground, padding: 16, borderRadius: 12, gap: 4 },
  components,
  actions: on(
    'Render',
    trackAnalyticEvent({
      eventName: EVENT_API_RESPONSE,
      eventType: EventType.View,
      action,
      extraInfo: { api: 'Tax Record', apiStatus: 'Success' },
    }),
  ),
});

/**
 * The conditions sort returns by two figures. Neither due nor refund gives the first box, a due
 * alone the second, a refund alone the third. A return with both figures would match none of them,
 * so no box would appear.
 */
const outcomes = [
  outcome({
    action: 'noTaxDue',
    condition: [noTaxDue, noRefund],
    ground: 'SuccessBG',
    components: [text('Awesome!', 'megaS'), text('You have no further tax to be paid', 'heading')],
  }),
  outcome({
    action: 'taxDue',
    condition: [not(noTaxDue), noRefund],
    ground: 'TagBG',
    components: [text('You have a tax due of', 'heading'), rupees(`${summary}.taxDue`, 'megaS')],
  }),
  outcome({
    action: 'taxRefund',
    condition: [not(noRefund), noTaxDue],
    ground: 'SuccessBG',
    components: [
      text('Congratulations!', 'megaS'),
      text('You have a tax refund of ', 'heading'),
      rupees(`${summary}.refund`, 'megaS', { color: 'success' }),
    ],
  }),
];

/**
 * Text that acts as a button. The event is put before the other actions, so that it is recorded
 * before one of them closes a sheet or leaves the canvas.
 */
const link = (label: string, tracked: Parameters<typeof trackAnalyticEvent>[0], ...actions: Action[]): Component =>
  text(label, 'action', { color: 'cta', actions: [trackAnalyticEvent(tracked), ...actions] });

/**
 * Adds an equal share of the row and keeps the rest of the component's style. A flex of its own
 * would be replaced.
 */
const side = (component: Component): Component => ({ ...component, style: { ...component.style, flex: 1 } });

/**
 * Two components each get half of the width that is left after the gap of 12, whatever the length
 * of their labels.
 */
const inARow = (...components: Component[]): Component => ({
  componentType: 'View',
  style: { flexDirection: 'row', gap: 12 },
  components: components.map(side),
});

/**
 * Shown as soon as one section is invalid, and the event on Render records that the user has seen
 * it. Both buttons set trackPress to false and send a named event of their own. Fix Errors records
 * the screen change before it navigates, with the summary given as the screen the user comes from.
 */
const errorsCard: Component = {
  componentType: 'View',
  condition: [hasErrors],
  actions: on(
    'Render',
    trackAnalyticEvent({
      eventName: EVENT_VALIDATION_ERROR,
      eventType: EventType.View,
      label: 'Additional details required',
    }),
  ),
  components: [
    {
      componentType: 'SimpleCard',
      components: [
        {
          componentType: 'View',
          style: { flexDirection: 'row', alignItems: 'center', gap: 8 },
          components: [
            { componentType: 'Icon', iconName: 'warning', iconType: 'error' },
            text('Additional details required', 'title', { style: { flex: 1 } }),
          ],
        },
        text(
          'A few essential details are missing from your return. Please take a minute to complete the same.  It is mandatory to fix these errors.',
          'lightSubtitle',
        ),
        inARow(
          {
            componentType: 'Button',
            label: 'Get Assistance',
            buttonType: 'secondary',
            minSupportedVersion: 14,
            attributes: { trackPress: false },
            actions: [
              toExperts,
              trackAnalyticEvent({
                eventName: EVENT_BUTTON_CLICKED,
                label: 'Get assistance',
                header: 'Addition Details required',
              }),
            ],
          },
          {
            componentType: 'Button',
            label: 'Fix Errors',
            attributes: { trackPress: false },
            actions: [
              trackAnalyticEvent({ eventName: EVENT_CARD_CLICKED, action: 'Edit', label: 'EfilingErrorsWithoutData' }),
              trackScreen(Canvases.efilingErrors, Canvases.taxSummary),
              navigate(Canvases.efilingErrors, true),
            ],
          },
        ),
      ],
    },
  ],
};

/**
 * Appears for a return without errors that still has tax due, and so never together with the JSON
 * card, which requires that there is none. The button opens the payment page from the stored link.
 * The line below it opens the sheet with the reasons for the tax due, and its actions sit on the
 * whole row, so the icon can be pressed as well as the words.
 */
const payCard = ({ assets }: Hosts): Component => ({
  componentType: 'SimpleCard',
  condition: [not(noTaxDue), noErrors],
  components: [
    {
      componentType: 'View',
      style: { flexDirection: 'row', alignItems: 'center', gap: 8 },
      components: [
        {
          componentType: 'View',
          style: { flex: 1, gap: 8 },
          components: [
            text('Pay Tax Due and then E-File!', 'title'),
            text('Please e-file immediately after paying tax and avoid penalty', 'lightSubtitle'),
          ],
        },
        {
          componentType: 'Image',
          source: `${assets}/tallix/images/group18142067.png`,
          style: { width: 96, height: 72 },
        },
      ],
    },
    {
      componentType: 'Button',
      label: 'Pay Tax Due',
      trackingData: { extraInfo: { header: HEADER } },
      actions: [call('OpenLink', paymentLink, true)],
    },
    {
      componentType: 'View',
      style: { flexDirection: 'row', alignItems: 'center', gap: 4 },
      components: [
        { componentType: 'Icon', iconName: 'info-outline', iconType: 'active', size: 's' },
        text('Why am I seeing this?', 'action', { color: 'cta' }),
      ],
      actions: [
        trackAnalyticEvent({
          eventName: EVENT_TEXT_CLICKED,
          action: `open_${TAX_DUE}`,
          label: 'Why am I seeing this?',
          header: HEADER,
        }),
        toggleVisibility(TAX_DUE, true),
      ],
    },
  ],
});

/**
 * Shows that a download has begun. Nothing here puts the old label back; the button name and the
 * original label are also handed to the download call, so the three have to agree.
 */
const relabel = (componentName: string): Action => ({
  actionType: 'UpdateButtonProp',
  componentName,
  fieldName: 'Label',
  value: 'Downloading ...',
});

/**
 * Another way to file, for a return that has no errors, no tax due and a paywall record that
 * allows the download. In both buttons the label changes first and the download starts second, so
 * that the user sees a response at once. Each call ends with the name of its own button; with the
 * wrong one it would refer to the neighbour.
 */
const jsonCard: Component = {
  componentType: 'SimpleCard',
  title: 'Dowload ITR Json and e-File',
  condition: [noTaxDue, equal(`${paywall}.isJsonDownloadEnabled`, trueConstant.name), noErrors],
  components: [
    text(
      'You can alternatively file directly on IT portal by downloading ITR JSON and click on Guide to see the instructions.',
      'lightSubtitle',
    ),
    inARow(
      {
        componentType: 'Button',
        name: 'download-json-cta',
        label: 'Download JSON',
        trackingData: { extraInfo: { header: HEADER } },
        actions: [relabel('download-json-cta'), call('ItrJsonDownload', year, 'Download JSON', 'download-json-cta')],
      },
      {
        componentType: 'Button',
        name: 'download-guide-cta',
        label: 'Guide',
        buttonType: 'secondary',
        trackingData: { extraInfo: { header: HEADER } },
        actions: [
          relabel('download-guide-cta'),
          call('DownloadWordReport', year, 'Guide', 'DownloadFilingGuide', 'pdf', 'download-guide-cta'),
        ],
      },
    ),
  ],
};

/**
 * The height follows from the width: at 358 wide the picture is 72 high, at 716 it is 144. A fixed
 * height would crop or distort it on wider screens. The actions belong to the surrounding view, so
 * the whole banner can be pressed.
 */
const expertsBanner = ({ assets }: Hosts): Component => ({
  componentType: 'View',
  label: 'Get tax recommendation by experts',
  minSupportedVersion: 14,
  components: [
    // As wide as the screen on any phone.
    {
      componentType: 'Image',
      source: `${assets}/ravonne/images/taxassist.png`,
      style: { height: 'auto', aspectRatio: 358 / 72 },
    },
  ],
  actions: [
    toExperts,
    trackAnalyticEvent({ eventName: EVENT_CARD_CLICKED, label: 'Get tax recommendation by experts' }),
  ],
});

/**
 * The name does two jobs: it is the placeholder inside the value and the key that finds the node
 * in REGIME_NODES. The value must contain it letter for letter, or there is nothing to replace.
 */
const regimeName = (name: string, value: string): TextComponent =>
  text(value, 'lightSubtitle', { macros: [{ name, dataKey: `${regime}.${REGIME_NODES[name]}` }] });

/**
 * Nodes for the placeholders that regimeName accepts. The keys are plain strings to the compiler,
 * so a missing one gives a path ending in 'undefined' and no type error. The table may stand below
 * the function because it is read when the card is built, after the module has loaded.
 */
const REGIME_NODES: Record<string, string> = {
  RECOMMENDED_REGIME: 'recommendedRegimeDescription',
  OTHER_REGIME: 'otherRegimeDescription',
};

/**
 * Decides between the two sentences of the regime card: what a switch would save, or what the
 * present choice already saves.
 */
const isRecommended = equal(`${regime}.recommendedRegimeType`, `${regime}.selectedRegimeType`);
/**
 * The same amount fits both sentences, because taxSaved is the difference between the regimes
 * whichever of them is selected.
 */
const saved = rupees(`${regime}.taxSaved`, 'subtitle', { color: 'success' });

/**
 * Shown where a choice of regime applies to the return. For a return on the recommended regime it
 * reads like 'You are saving 5,000 over' the other one; otherwise it advises switching to save
 * that amount. The switch itself is made on the comparison canvas, to which the link leads. The
 * caption about the automatic choice is hidden once the user has forced a regime, as it would no
 * longer be true.
 */
const regimeCard = ({ assets }: Hosts): Component => ({
  componentType: 'SimpleCard',
  minSupportedVersion: 10,
  condition: [equal(`${regime}.isRegimeSelectionApplicable`, trueConstant.name)],
  components: [
    {
      componentType: 'View',
      style: { flexDirection: 'row', gap: 8 },
      components: [
        {
          componentType: 'View',
          style: { flex: 1, gap: 8 },
          components: [
            text('You’ve opted for SELECTED_REGIME_VALUE', 'title', {
              macros: [{ name: 'SELECTED_REGIME_VALUE', dataKey: `${regime}.selectedRegimeDescription` }],
            }),
            text('', 'lightSubtitle', {
              condition: [not(isRecommended)],
              subTexts: [
                regimeName('RECOMMENDED_REGIME', 'Switch to the RECOMMENDED_REGIME to save '),
                saved,
                text(' more.'),
              ],
            }),
            text('', 'lightSubtitle', {
              condition: [isRecommended],
              subTexts: [text('You are saving '), saved, regimeName('OTHER_REGIME', ' over the OTHER_REGIME')],
            }),
            link(
              'Switch or compare',
              { eventName: EVENT_TEXT_CLICKED, action: 'switch_or_compare', label: 'Switch or Compare' },
              trackScreen(Canvases.taxRegimeCompare, Canvases.taxSummary),
              navigate(Canvases.taxRegimeCompare, true),
            ),
          ],
        },
        {
          componentType: 'Image',
          source: `${assets}/tallix/images/taxregimeswitch.png`,
          style: { width: 48, height: 48 },
        },
      ],
    },
    text('We automatically choose a regime to save more taxes', 'caption', {
      name: 'regimeAutoSelectCardFooter',
      color: 'muted',
      condition: [notEqual(`${regime}.hasUserForcedTaxRegime`, trueConstant.name)],
    }),
  ],
});

/**
 * Shortens the rows that read an amount straight from the summary. Rows that need bold type,
 * another source or hiding on null call summaryDataRow themselves.
 */
const figure = (label: string, node: string) => summaryDataRow({ label, node: `${summary}.${node}`, rupee: true });

/**
 * Each item pairs a title with its rows, and index 0 in expandedIndexes opens the first, so moving
 * the items changes which one starts open. Capital gains come from the summary of the selected
 * regime and their row is hidden when there is no value. The report button is disabled before the
 * download starts, which prevents a second press from starting another one.
 */
const details: Component = {
  componentType: 'Accordion',
  expandedIndexes: [0],
  items: [
    [
      'Basic Info',
      [
        summaryDataRow({ label: 'Name', node: `${person}.fullName` }),
        summaryDataRow({ label: 'PAN', node: `${person}.pan` }),
        summaryDataRow({ label: 'Date of Birth', node: `${person}.dateOfBirth` }),
        summaryDataRow({ label: 'ITR type', node: whichItr }),
      ],
    ],
    [
      'Income and tax',
      [
        summaryDataRow({ label: 'Gross Total Income', node: `${summary}.grossTotalIncome`, rupee: true, bold: true }),
        figure('Income from salary', 'taxableIncomeFromSalary'),
        figure('Income from House Property', 'taxableIncomeFromHouseProperty'),
        // The gains after losses: only these are part of the total.
        summaryDataRow({
          label: 'Income from Capital Gains',
          node: `${regime}.selectedRegimeSummary.capGainTotal`,
          rupee: true,
          hideWhenNull: true,
        }),
        figure('Income from Other Sources', 'taxableIncomeFromOtherSources'),
        figure('Total Deductions', 'totalDeductions'),
        figure('Tax Due', 'taxDue'),
        figure('Interest & Fees', 'interestFees'),
        figure('Tax Paid', 'taxPaid'),
      ],
    ],
    [
      'Download Report',
      [
        {
          componentType: 'Button',
          name: 'word-report-cta',
          label: 'Computation report',
          buttonType: 'secondary',
          actions: [
            { actionType: 'UpdateButtonProp', componentName: 'word-report-cta', fieldName: 'Disabled', value: true },
            relabel('word-report-cta'),
            call('DownloadWordReport', year, 'Computation report', 'CompleteReportVontra', 'pdf', 'word-report-cta'),
          ],
        },
      ],
    ],
  ],
};

/**
 * The given actions run before the move to the payment canvas. The sheet about the tax due uses
 * this to close itself first, so that it isn't still open when the user comes back; the footer
 * passes none. The header shows in analytics which of the two places was used.
 */
const addPayment = (header: string, ...actions: Action[]): Component => ({
  componentType: 'Button',
  label: 'Add Paid Tax Details',
  buttonType: 'secondary',
  trackingData: { extraInfo: { header } },
  passData: [['index', payments]],
  actions: [
    ...actions,
    trackScreen(Canvases.selfAssessmentTax, Canvases.taxSummary),
    navigate(Canvases.selfAssessmentTax, true),
  ],
});

/**
 * One button for each state of payment, both limited to a return with no tax due and no errors.
 * SetToday runs before the filing steps because the declaration shows dateToday. The context sets
 * that date as well, but a canvas left open past midnight would otherwise show the day before. The
 * filing action is handed to VerifyMobileSummary and not run directly, so that it comes after the
 * mobile check.
 */
const fileButton = (label: string, isPaid: boolean, action: Action): Component => ({
  componentType: 'Button',
  label,
  condition: [paymentCompleteOrNotRequired(isPaid), noTaxDue, noErrors],
  actions: [
    ...on('Render', trackAnalyticEvent({ eventName: EVENT_CTA_ACTIVATED, eventType: EventType.View, label })),
    call('SetToday', 'dateToday'),
    { ...call('VerifyMobileSummary', [action]), minSupportedVersion: 5 },
  ],
});

/**
 * Stays visible during errors if there is a product message. In that case the payment part and
 * both buttons are hidden by their own noErrors, which leaves the banner. Without errors, tax due
 * decides between the hint to add a payment and a filing button. The button for unpaid plans sets
 * the minimum version 26 on the component too, and not just on its action, so that an older app
 * doesn't show a button that it can't serve.
 */
const footer: Component = {
  componentType: 'View',
  isfooter: true,
  // While the return has errors, only the maker's message may be shown here.
  condition: [any(noErrors, notEqual(productMessage, nullConstant.name))],
  style: { gap: 8 },
  components: [
    ItrDeadlineBanner(false),
    {
      componentType: 'View',
      condition: [not(noTaxDue), noErrors],
      style: { gap: 8 },
      components: [
        text('If you have paid the tax due, you need to add the details of your payment.', 'caption', {
          color: 'warning',
        }),
        addPayment(HEADER),
      ],
    },
    fileButton('Proceed to file', true, showStartFiling),
    {
      ...fileButton('Proceed to E-file', false, { ...validateForPaywall, minSupportedVersion: 26 }),
      minSupportedVersion: 26,
    },
  ],
};

/**
 * The sheet numbers the reasons by their place, so the texts carry no numbers and can be moved or
 * extended freely.
 */
const REASONS = [
  'Deductions were added or removed: look through your investments.',
  'Taxes that you have paid must be added, in the sections TDS and non-TDS.',
  'After a change of jobs, deductions that several employers gave count once a year, and income that you did not declare to the new employer changes the calculation.',
  'Income such as dividends, interest on deposits or house property follows the tax law of its own section.',
  'A Form-16 that was read automatically may lack details. Tallix validates the entries before filling them in, and does not read a Form-16 with differences.',
];

/**
 * Starts hidden and is opened by the link below the result box. The first reason has place 0 and
 * is shown as '1)'. The button closes the sheet before it leaves for the experts, so that the
 * summary is clear when the user returns.
 */
const differenceSheet: Component = {
  componentType: 'BottomSheet',
  name: DIFFERENCE,
  isHidden: true,
  trackingData: { extraInfo: { label: DIFFERENCE } },
  heading: [text('Seeing a difference?', 'title'), text('Most common reasons for mismatches', 'lightSubtitle')],
  content: REASONS.map((reason, place) => text(`${place + 1}) ${reason}`, 'lightSubtitle')),
  footer: [
    {
      componentType: 'Button',
      label: 'Consult our tax experts',
      attributes: { trackPress: false },
      actions: [
        trackAnalyticEvent({
          eventName: EVENT_BUTTON_CLICKED,
          label: 'Consult our tax experts',
          header: 'Seeing a difference?',
        }),
        toggleVisibility(DIFFERENCE, false),
        toExperts,
      ],
    },
  ],
};

/**
 * Answers the question on the payment card and offers both ways on: pay now, or enter a payment
 * already made. Every action that leads away closes the sheet first, because the summary stays
 * underneath and would otherwise come back with the sheet still open. Paying uses the same stored
 * link as the card, while the support page is built from the web site address in hosts.
 */
const taxDueSheet = ({ webSite }: Hosts): Component => ({
  componentType: 'BottomSheet',
  name: TAX_DUE,
  isHidden: true,
  trackingData: { extraInfo: { label: TAX_DUE } },
  heading: [text('Why am I seeing the Tax Due?', 'title', { style: { textAlign: 'center' } })],
  content: [
    text('Well the reasons can be follows:', 'subtitle'),
    text(
      '•  As per the information shared by you for ITR filing, \nyou have tax due. Pay early to avoid fine.',
      'lightSubtitle',
    ),
    text(
      '•  If you have already paid taxes, you need to add the details under "Add Payment Details" section.',
      'lightSubtitle',
    ),
    link(
      'Need Support?',
      { eventName: EVENT_TEXT_CLICKED, action: 'need_support', label: 'Need Support?', header: TAX_DUE },
      toggleVisibility(TAX_DUE, false),
      call('OpenLink', `${webSite}/s/common-reasons-for-getting-tax-due-while-efiling?ref=paytax_summary`),
    ),
  ],
  footer: [
    addPayment(TAX_DUE, toggleVisibility(TAX_DUE, false)),
    link(
      'Pay Tax Due',
      { eventName: EVENT_TEXT_CLICKED, action: 'pay_tax_Due', label: 'Pay Tax Due', header: TAX_DUE },
      toggleVisibility(TAX_DUE, false),
      call('OpenLink', paymentLink, true),
    ),
    text('If you have not paid yet', 'caption'),
  ],
});

/** Summary of the return, from which the user files it. */
export const taxSummary = (hosts: Hosts): Canvas => ({
  componentType: 'Canvas',
  name: Canvases.taxSummary,
  minSupportedVersion: 28,
  followsScreens: true,
  header: getSimpleHeader(HEADER),
  context: {
    canvasConstants: [
      ...filingSubmissionConstants,
      { name: iOSFilingDisabled, value: false },
      { name: declarationCheck, value: true },
      { name: eriConsentCheck, value: true },
    ],
    globalConstants: [{ name: names.isStrongValidationsOn, value: true }],
    functions: [{ function: 'getCurrentDateToPrint', resultKey: 'dateToday' }],
    operations: [
      {
        domain: 'List',
        operator: 'Any',
        listNode: sections,
        subKey: 'isValid',
        lambda: 'isFalse',
        resultKey: 'hasErrors',
      },
    ],
    dataNodes: [`${sections}.item`, `${summary}.taxPaymentLink`, payments],
  },
  components: [
    goBackIfHasFiled,
    onPainted(
      notEqual(`${summary}.isGlobalValidationSuccess`, trueConstant.name),
      navigate(Canvases.efilingErrors, true),
    ),
    ...outcomes,
    link(
      'Seeing a difference? Not sure why?',
      { eventName: EVENT_TEXT_CLICKED, label: 'Seeing a difference', header: HEADER },
      toggleVisibility(DIFFERENCE, true),
    ),
    errorsCard,
    payCard(hosts),
    jsonCard,
    expertsBanner(hosts),
    regimeCard(hosts),
    text('Please review your details carefully', 'title'),
    details,
    startFilingBottomSheetView(hosts),
    efileClientProgressView(hosts, names.initiateFilingSheet),
    efileFormattingCheckView(hosts),
    footer,
    verifyMobileBottomSheet,
    differenceSheet,
    taxDueSheet(hosts),
  ],
});
