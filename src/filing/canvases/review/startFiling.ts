/*
 * Builds the bottom sheets through which a user declares the return and starts e-filing, with the
 * actions that open them. The five start sheets share one name and differ in their conditions, so
 * showStartFiling brings up whichever suits the return, the client status and the platform. With
 * payment settled they are drawn directly; otherwise they sit inside a waiting sheet, which
 * validateForPaywall opens before the return is checked. From the declaration the user goes on to
 * filing or, if the plan is unpaid, to the checkout, with the declared values kept in the store.
 */
import {
  call,
  navigate,
  on,
  saveFailedToast,
  setData,
  toggleVisibility,
  trackAnalyticEvent,
  trackScreen,
  when,
} from '@/filing/blocks/actions';
import { summaryDataRow, text } from '@/filing/blocks/cards';
import { all, equal, isSupportedITR, not, notEqual } from '@/filing/blocks/conditions';
import { entityIndex, fiscalYear, NOT_FILED, trueConstant } from '@/filing/blocks/constants';
import { mandatorySheet, trackedButton } from '@/filing/blocks/sheets';
import type { Hosts } from '@/filing/hosts';
import { Canvases, names } from '@/filing/names';
import { season } from '@/filing/season';
import { EVENT_CHECKBOX_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import type { Action, Component, Condition } from '@/workflow/types';
import { baseEntity, summary } from '../nodes';
import { isClientValid, isEfilingEnabled, person, regime } from './nodes';
import { contactLine, efileReturn, paymentCompleteOrNotRequired, stepRow } from './progress';

/**
 * Name of the failure sheet nested in the waiting sheet. The check opens it and its Okay button
 * closes it, so both must use this constant.
 */
const VALIDATION_FAILURE = 'efileFormat.error.view';
/**
 * Names the empty text inside the failure sheet. It has no wording of its own: validateForPaywall
 * fills its Value when the check fails.
 */
const VALIDATION_TEXT = 'efileFormat.error.text';
/**
 * Shared by the main buttons of the start sheets, because the consent checkbox finds the button to
 * enable by this name. The two buttons of the declaration may both carry it, since their payment
 * conditions differ.
 */
const PROCEED = 'final-proceed-cta';

/**
 * Store keys of the two ticks, one per consent sheet. The summary canvas declares them as canvas
 * constants, so the checkboxes have a value to read when they are first drawn.
 */
export const declarationCheck = 'declarationCheck';
export const eriConsentCheck = 'eriConsentCheck';
/**
 * Default flag of isIOSAndFilingDisabledForIOS. The summary canvas declares it as false, and with
 * that value the iOS notice stays hidden and the other sheets are not held back.
 */
export const iOSFilingDisabled = 'iOSFilingDisabled';

/**
 * A platformType other than 'ios' fails this test, so the stop for iOS never applies to it.
 */
const isOnIos = all(notEqual('platformType', 'android'), equal('platformType', 'ios'));

/**
 * Gives the stop condition, or its exact opposite when disabled is false, so that sheets can be
 * split into two groups without overlap. With the flag true on 'ios', the default form holds and
 * the false form fails; with the same flag on 'android' it is the other way round.
 */
export const isIOSAndFilingDisabledForIOS = (disabled = true, flag = iOSFilingDisabled): Condition => {
  const isStopped = all(equal(flag, trueConstant.name), isOnIos);
  return disabled ? isStopped : not(isStopped);
};

/**
 * The first split among the start sheets: the notice that filing has stopped takes the negation,
 * and the other four require this to hold.
 */
const isOn = equal(isEfilingEnabled, trueConstant.name);
/**
 * Chooses between declaration and registration once filing is on and the return is supported. A
 * user who is not yet a client gets the registration sheet instead of the declaration.
 */
const isClient = equal(isClientValid, trueConstant.name);

/**
 * Closes both levels. Before payment the start sheet lies inside the waiting sheet, so closing
 * just the inner one would leave the waiting sheet on the screen.
 */
const hideAll = [toggleVisibility(names.initiateFilingSheet, false), toggleVisibility(names.checkingSheet, false)];

/**
 * The label also picks the look: 'Cancel' is tertiary because it stands beside a main button,
 * while another label, such as 'Okay', is primary because it is the sole button. Analytics receive
 * 'Cancel' in both cases, and the header tells the sheets apart.
 */
const cancelButton = (header: string, label = 'Cancel'): Component => ({
  componentType: 'Button',
  label,
  buttonType: label === 'Cancel' ? 'tertiary' : 'primary',
  trackingData: { extraInfo: { label: 'Cancel', header } },
  actions: hideAll,
});

interface Consent {
  /**
   * Store key of the tick. The checkbox is bound to it and the conditions on the button compare it
   * with true, so one key has to serve both.
   */
  node: string;
  /** Names in analytics. */
  label: string;
  /**
   * Sent with the Change event alone; the tracking data of the checkbox itself carries just the
   * label.
   */
  header: string;
  words: Component;
}

/** A checkbox that enables the main button of the sheet. */
const consent = ({ node, label, header, words }: Consent): Component => {
  // Reaches the button by name, not by reference. A sheet that uses this checkbox therefore needs
  // a button named PROCEED in its footer, or the tick has nothing to act on.
  const setDisabled = (value: boolean): Action => ({
    actionType: 'UpdateButtonProp',
    componentName: PROCEED,
    fieldName: 'Disabled',
    value,
  });
  // The two conditions are opposites, so one run sets the button one way: a tick of true gives
  // Disabled false, a tick of false gives Disabled true. Both branches are needed, since the
  // button would otherwise stay enabled after the tick is removed.
  const updateButton = [
    ...when(equal(node, trueConstant.name), setDisabled(false)),
    ...when(notEqual(node, trueConstant.name), setDisabled(true)),
  ];
  // The words are a neighbour of the checkbox, not its label, so that an action inside them, such
  // as opening the terms, stays separate from ticking the box.
  return {
    componentType: 'View',
    style: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    components: [
      {
        componentType: 'CheckBox',
        name: label,
        node,
        isNotGraphType: true,
        trackingData: { extraInfo: { label } },
        actions: [
          // When the canvas is drawn again, the tick is kept but the state of the button is not.
          ...on('Render', ...updateButton),
          ...on(
            'Change',
            ...updateButton,
            trackAnalyticEvent({ eventName: EVENT_CHECKBOX_CLICKED, action: 'click', label, header }),
          ),
        ],
      },
      words,
    ],
  };
};

/**
 * Header that the main buttons and the terms link send to analytics. The checkbox and Cancel send
 * 'DeclarationBottomSheet', so a query on this sheet has to look for both.
 */
const DECLARATION = 'Declaration Bottom Sheet';

/** Records the declaration on the server before anything else happens. */
const logDeclaration = (notDone: string | undefined, ...next: Action[]): Action => ({
  actionType: 'RunMutation',
  isPreparation: true,
  notDone,
  mutations: { name: 'logDeclaration', returnValue: 'status', arguments: [[entityIndex.name], [fiscalYear.name]] },
  onResult: next,
  onError: [saveFailedToast],
});

/**
 * The part of the summary that the user declares. If it changes before the filing, the user has to declare it again.
 */
export const declaredNodes = [
  ...['fullName', 'pan', 'dateOfBirth'].map((name) => `${person}.${name}`),
  ...['grossTotalIncome', 'totalDeductions', 'taxPaid', 'taxDue', 'refund'].map((name) => `${summary}.${name}`),
  `${regime}.selectedRegimeType`,
];

/** Store key of a declared value, kept while the plan is being paid. */
export const declaredValueKey = (node: string) => `declaration.${node}`;

/**
 * Offers one of two main buttons, depending on payment, and both log the declaration first. With
 * payment settled, a successful log closes the sheet and hands declaredNodes to efileReturn.
 * Otherwise the nine declared values are copied to GlobalData before the log, because ExitSketch
 * then leaves for the checkout; the PAN, for example, goes under 'declaration.' followed by its
 * node. If the log fails, the follow-up actions are not reached and the user sees the toast for a
 * failed save.
 */
const declaration = ({ termsSite }: Hosts): Component =>
  mandatorySheet({
    name: names.initiateFilingSheet,
    label: 'DeclarationBottomSheet',
    heading: 'Self Declaration',
    condition: [isOn, isClient, isSupportedITR(), isIOSAndFilingDisabledForIOS(false)],
    content: [
      {
        ...text(
          `I, MY_NAME son/daughter of FATHER_NAME solemnly declare that to the best of my knowledge and belief, the information given in the return is correct and complete and that the amount of total income and other particulars shown therein are truly stated and are in accordance with the provisions of the Income-tax Act, 1961, in respect of income chargeable to income-tax for the previous year relevant to the Assessment Year ${season.assessmentYear}.`,
          'caption',
          {
            macros: [
              { name: 'MY_NAME', dataKey: `${person}.fullName` },
              { name: 'FATHER_NAME', dataKey: `${person}.fatherName` },
            ],
            style: { height: 150, padding: 12, borderRadius: 8, backgroundColor: 'BG2' },
          },
        ),
        componentType: 'ScrollableText',
      },
      {
        componentType: 'View',
        components: [
          summaryDataRow({ label: 'Place', node: `${baseEntity}.address.townCityDistrict` }),
          summaryDataRow({ label: 'Date', node: 'dateToday' }),
          summaryDataRow({ label: 'Assessment Year', node: 'ayString' }),
        ],
      },
      consent({
        node: declarationCheck,
        label: 'DeclarationCheckBox',
        header: 'DeclarationBottomSheet',
        words: text('', 'lightSubtitle', {
          style: { flex: 1 },
          subTexts: [
            text('I have read and agree to the '),
            text('terms and conditions', 'action', {
              color: 'cta',
              actions: [
                call('OpenLink', `${termsSite}/meta/terms`),
                trackAnalyticEvent({
                  eventName: EVENT_TEXT_CLICKED,
                  action: 'terms_and_conditions',
                  label: 'terms and conditions',
                  header: DECLARATION,
                }),
              ],
            }),
          ],
        }),
      }),
    ],
    footer: [
      trackedButton(
        'Proceed to e-filing',
        DECLARATION,
        [logDeclaration(NOT_FILED, toggleVisibility(names.initiateFilingSheet, false), efileReturn(declaredNodes))],
        {
          name: PROCEED,
          condition: [paymentCompleteOrNotRequired()],
        },
      ),
      trackedButton(
        'Proceed',
        DECLARATION,
        [
          ...declaredNodes.map((node) => setData(declaredValueKey(node), [node, 'StoreData'], 'GlobalData')),
          logDeclaration(undefined, ...hideAll, { actionType: 'ExitSketch', routeId: RouteNames.TAX_FILING_CHECKOUT }),
        ],
        { name: PROCEED, condition: [paymentCompleteOrNotRequired(false)] },
      ),
      cancelButton('DeclarationBottomSheet'),
    ],
  });

/**
 * Takes the place of the declaration for a user who is not a client yet. Its main button files
 * nothing and logs nothing: it closes the sheets and moves to the canvas for registering, so the
 * sheets don't stay open over the summary. It needs no payment condition, because there is a
 * single main button.
 */
const registration = ({ intermediaryNumber }: Hosts): Component =>
  mandatorySheet({
    name: names.initiateFilingSheet,
    label: 'RegisterClientBottomSheet',
    heading: 'Add/Resgister as Client',
    isWarning: true,
    condition: [isOn, not(isClient), isSupportedITR(), isIOSAndFilingDisabledForIOS(false)],
    content: [
      text(
        'In order to prefill, e-file and e-verify your return online, we need to register you as a client of Tallix on the Income Tax Portal.',
        'lightSubtitle',
      ),
      consent({
        node: eriConsentCheck,
        label: 'EriConsentCheckBox',
        header: 'RegisterClientBottomSheet',
        words: text(
          `By giving consent, the e-return intermediary Brenvik Technology Private Limited (${intermediaryNumber}) can access your data held by the Income Tax Department for return preparation or for related status updates.`,
          'caption',
          { style: { flex: 1 } },
        ),
      }),
    ],
    footer: [
      trackedButton(
        'Add Client for e-filing',
        'Register Client Bottom Sheet',
        [
          ...hideAll,
          navigate(Canvases.addRegisterClient, true),
          trackScreen(Canvases.addRegisterClient, Canvases.taxSummary),
        ],
        { name: PROCEED },
      ),
      cancelButton('RegisterClientBottomSheet'),
    ],
  });

/**
 * Describes a sheet that explains and offers no filing, so it has no checkbox and its button is
 * not tied to a tick.
 */
interface Notice {
  /**
   * Serves twice: as the label of the sheet, and as the header under which its buttons are
   * tracked.
   */
  label: string;
  heading: string;
  /**
   * Must exclude the conditions of the other start sheets. They share a name, and two that hold
   * together would both answer to showStartFiling.
   */
  condition: Condition[];
  /**
   * One paragraph of the sheet for each entry, in this order.
   */
  texts: string[];
  /**
   * When given, it becomes the main button with Cancel beside it. When left out, the footer is a
   * single Okay that closes the sheets.
   */
  button?: { label: string; actions: Action[] };
}

/** Says why the return can't be filed from the app. */
const notice = ({ label, heading, condition, texts, button }: Notice): Component =>
  mandatorySheet({
    name: names.initiateFilingSheet,
    label,
    heading,
    isWarning: true,
    condition,
    content: texts.map((each) => text(each, 'lightSubtitle')),
    footer: button
      ? [
          {
            componentType: 'Button',
            name: PROCEED,
            label: button.label,
            trackingData: { extraInfo: { label: button.label, header: label } },
            actions: button.actions,
          },
          cancelButton(label),
        ]
      : [cancelButton(label, 'Okay')],
  });

/**
 * Label of the assessment year after the current one. A financialYear of 2023 is assessed in
 * 2024-2025, so the next season is 2025-2026, which is why 2 and 3 are added.
 */
const nextSeason = `${season.financialYear + 2}-${season.financialYear + 3}`;

/** Their conditions exclude each other, and all have the same name. */
const startFilingBottomSheets = (hosts: Hosts): Component[] => [
  declaration(hosts),
  registration(hosts),
  notice({
    label: 'notSupportedITRDisabledBottomSheet',
    heading: 'Your return is non-ITR 1 or 2',
    condition: [isOn, isSupportedITR(false), isIOSAndFilingDisabledForIOS(false)],
    texts: [
      'You have one or more income sources that classify your return as non-ITR 1 or 2. You can fix them on the Tallix website, download the JSON & e-file on the IT portal. We regret the inconvenience caused, but be rest assured that we strive to provide you the most accurate filing.',
    ],
    button: { label: 'Go to Tallix', actions: [call('OpenLink', errorsPage(hosts)), ...hideAll] },
  }),
  notice({
    label: 'filingDisablediOSBottomSheet',
    heading: 'E-filing on iOS will be live soon!',
    condition: [isOn, isIOSAndFilingDisabledForIOS()],
    texts: [
      'We are awaiting the IT Department to share with us the APIs for enabling e-filing. We will notify you when we are live.',
      'Note: E-filing is live on our Android app. You can download Vontra from Google Playstore to submit your filing if you wish to or Download JSON from website',
    ],
    button: { label: 'I will come back!', actions: hideAll },
  }),
  notice({
    label: 'filingDisabledBottomSheet',
    heading: `e-Filing for AY ${season.assessmentYear} has stopped`,
    condition: [not(isOn)],
    texts: [`We will notify you when we are live with e-Filing for AY ${nextSeason}`],
  }),
];

/** Page of the maker's web site that lists the errors in a return. */
export const errorsPage = ({ webSite }: Hosts) => `${webSite}/paytax/${season.path}/0/EfilingErrors`;

/**
 * Direct home of the start sheets, for when payment is settled. efileFormattingCheckView holds a
 * second set under the false form of the same payment condition, which keeps the shared name from
 * being drawn twice.
 */
export const startFilingBottomSheetView = (hosts: Hosts): Component => ({
  componentType: 'View',
  condition: [paymentCompleteOrNotRequired()],
  components: startFilingBottomSheets(hosts),
});

/** Shown while the return is checked before its plan is paid. */
export const efileFormattingCheckView = (hosts: Hosts): Component =>
  mandatorySheet({
    name: names.checkingSheet,
    isWait: true,
    label: 'EfileFormattingCheckBottomSheet',
    heading: 'Preparing your tax return',
    condition: [paymentCompleteOrNotRequired(false)],
    content: [
      stepRow(false, 'Validating your income tax return'),
      text(
        'We are checking for validations on your return to the Income Tax Department. This may take sometime.',
        'lightSubtitle',
      ),
      mandatorySheet({
        name: VALIDATION_FAILURE,
        label: 'EfileFormatErrorBottomSheet',
        heading: 'E-Filing your Tax return',
        content: [text('', 'medium', { name: VALIDATION_TEXT }), contactLine(hosts)],
        footer: [
          {
            componentType: 'Button',
            label: 'Okay',
            trackingData: { extraInfo: { label: 'Okay', header: 'EfileFormatErrorBottomSheet' } },
            actions: [toggleVisibility(VALIDATION_FAILURE, false), toggleVisibility(names.checkingSheet, false)],
          },
        ],
      }),
      ...startFilingBottomSheets(hosts),
    ],
    footer: [],
  });

/**
 * Works by name, so it needs no knowledge of which sheet will appear. It serves both the direct
 * path and the one that follows the check.
 */
export const showStartFiling = toggleVisibility(names.initiateFilingSheet, true);

/**
 * Hands over three lists of actions: open the waiting sheet, go on to the start sheet, or report a
 * failure. The waiting sheet has to be open in the last two cases as well, because the start
 * sheets and the failure sheet are part of its content. The failure list also puts the result of
 * the check into the empty text.
 */
export const validateForPaywall = call(
  'ValidateJsonForPaywall',
  [toggleVisibility(names.checkingSheet, true)],
  [showStartFiling],
  [
    toggleVisibility(VALIDATION_FAILURE, true),
    { actionType: 'UpdateTextProp', componentName: VALIDATION_TEXT, fieldName: 'Value', value: names.eFilingResult },
  ],
);
