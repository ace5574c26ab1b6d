import {
  call,
  goBackAction,
  makeAToast,
  navigate,
  on,
  setData,
  toggleVisibility,
  trackAnalyticEvent,
  trackScreen,
} from '@/filing/blocks/actions';
import { nodeText, onPainted, successBox, summaryDataRow, text } from '@/filing/blocks/cards';
import { codeEntry, codeNames } from '@/filing/blocks/codeEntry';
import { all, any, equal, notEqual } from '@/filing/blocks/conditions';
import { getResendTimerConstants, nullConstant } from '@/filing/blocks/constants';
import { fieldsOf } from '@/filing/blocks/fields';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { errorStatusView, exceptionStatusView } from '@/filing/blocks/intermediaryErrors';
import { trackedButton } from '@/filing/blocks/sheets';
import type { Hosts } from '@/filing/hosts';
import { PrefillImportState, PrefillViewState } from '@/filing/intermediary/enums';
import { importedSections } from '@/filing/intermediary/importedData';
import { Canvases, names } from '@/filing/names';
import { EVENT_SCREEN_VIEW } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { EventType } from '@/names/tracking';
import type { Action, Canvas, Component, Condition } from '@/workflow/types';
import { address, permanentErrors, permanentInfo } from '../person/nodes';
import { isClient, isNoClient } from './nodes';
import { leadTo, mailLink, sentTo, skip, skipButton, statusIs, waiting } from './parts';

const { text: field } = fieldsOf(permanentInfo, permanentErrors);
const globalConstants = [{ name: names.isStrongValidationsOn, value: true }];
const toForm16 = (replaceRoute = false): Action => ({
  actionType: 'ExitSketch',
  routeId: RouteNames.UPLOAD_FORM16_ROUTE,
  replaceRoute,
});

const SKIP_SHEET = 'skipPrefillBottomsheet';
const closeSheet = toggleVisibility(SKIP_SHEET, false);

/** Offers to import the data that the tax office has. */
export const prefillData: Canvas = {
  componentType: 'Canvas',
  name: Canvases.prefillData,
  minSupportedVersion: 19,
  header: getSimpleHeader('Prefill data'),
  context: { globalConstants },
  components: [
    {
      componentType: 'View',
      condition: [isClient],
      style: { gap: 16 },
      components: [
        text(
          'The Income Tax Dept will send an OTP to your registered mobile number to complete the pre-fill process',
          'lightSubtitle',
          { name: 'itportal.text' },
        ),
        field('pan', 'PAN', { allCaps: true, disabled: true, errorKey: 'pan' }),
        successBox({
          componentType: 'View',
          style: { flexDirection: 'row', gap: 12 },
          components: [
            { componentType: 'Icon', iconName: 'bulb', iconType: 'success' },
            text(
              "By prefilling data, you'll get all income, TDS, deductions that were submitted by your employer. Pre-fill any advance taxes paid. Gives more accurate filing.",
              undefined,
              { style: { flex: 1 } },
            ),
          ],
        }),
      ],
    },
    onPainted(
      isNoClient,
      makeAToast('Please add yourself as a client on Tallix'),
      ...leadTo(Canvases.addRegisterClient, Canvases.prefillData),
    ),
    {
      componentType: 'Button',
      name: names.stickySave,
      label: 'Proceed',
      isfooter: true,
      condition: [isClient],
      actions: [
        trackScreen(Canvases.prefillDataVerify, Canvases.prefillData),
        navigate(Canvases.prefillDataVerify, true),
      ],
    },
    {
      componentType: 'Button',
      label: 'Skip',
      buttonType: 'secondary',
      isfooter: true,
      condition: [isClient],
      actions: [toggleVisibility(SKIP_SHEET, true)],
    },
    {
      componentType: 'BottomSheet',
      name: SKIP_SHEET,
      isHidden: true,
      trackingData: { extraInfo: { label: 'SkipPrefillBottomSheet' } },
      heading: [text('Choose one option for ITR filing', 'heading')],
      content: [],
      footer: [
        { componentType: 'Button', label: 'Upload Form-16', actions: [closeSheet, toForm16()] },
        {
          componentType: 'Button',
          label: 'Continue Manually',
          buttonType: 'secondary',
          actions: [
            closeSheet,
            trackScreen(Canvases.personalInfoDashboard, Canvases.prefillData),
            navigate(Canvases.personalInfoDashboard, true),
          ],
        },
      ],
    },
  ],
};

const IMPORTED = 'importResult';

/** The imported data, section by section. */
const summary: Component[] = importedSections.flatMap(({ heading, path, isList, rows }) => {
  const root = path ? `${IMPORTED}.${path}` : IMPORTED;
  const condition = path ? [notEqual(root, nullConstant.name)] : [];
  const card: Component = {
    componentType: 'SimpleCard',
    attributes: { type: 'summary' },
    components: rows.map(({ label, field, format, isFixed }) =>
      label
        ? summaryDataRow({
            label,
            node: `${root}.${field}`,
            rupee: format === 'rupee',
            date: format === 'date',
            hideWhenNull: !isFixed,
          })
        : nodeText(`${root}.${field}`, 'title', { style: { padding: 8 } }),
    ),
    ...(isList ? { actions: on('Render', { actionType: 'LoopedRender', iterationNode: root }) } : null),
  };
  return [text(heading, 'heading', { condition }), { componentType: 'View', condition, components: [card] }];
});

const VIEW_GROUP = 'prefillData.requestOtp.viewGroup';
const LOADER = 'prefillData.requestOtp.loader';
const CODE_LENGTH = 6;
const SUMMARY = 'Prefill Summary';
const ERRORS = 'Prefill Error';

const requestCode = call(
  'ItrPrefillFlow',
  LOADER,
  VIEW_GROUP,
  PrefillViewState.OtpSentForPrefill,
  codeNames.timerStop,
  codeNames.waitTime,
  codeNames.countdown,
  false,
);

const outcomeIs = (...outcomes: (keyof typeof PrefillImportState)[]) =>
  any(...outcomes.map((outcome) => equal(names.prefillClientResult, outcome)));
const outcomeIsNot = (...outcomes: (keyof typeof PrefillImportState)[]) =>
  all(...outcomes.map((outcome) => notEqual(names.prefillClientResult, outcome)));
const hasOutcome = notEqual(names.prefillClientResult, nullConstant.name);
const hasNoOutcome = equal(names.prefillClientResult, nullConstant.name);

const hasFailed = statusIs('PREFILL_DATA_FAILURE', 'VALIDATE_PREFILL_DATA_FAILURE');
const wasRefused = statusIs('VALIDATE_PREFILL_DATA_ERRORS');
const isImported = statusIs('VALIDATE_PREFILL_DATA_SUCCESS');
const isCodeSent = statusIs('PREFILL_DATA_SUCCESS');
const hasErrors = any(statusIs('PREFILL_DATA_ERRORS'), all(wasRefused, hasNoOutcome));
const needsHelp = any(hasErrors, hasFailed);
const mayTryAgain = any(statusIs('PREFILL_DATA_ERRORS'), hasFailed, all(wasRefused, outcomeIsNot('PanMismatch')));
const isOver = any(hasOutcome, isImported, mayTryAgain);

const viewed = (action: string) =>
  trackAnalyticEvent({ eventName: EVENT_SCREEN_VIEW, eventType: EventType.View, action, header: SUMMARY });

const failure = (condition: Condition, icon: string, action: string, words: Component[]): Component => ({
  componentType: 'View',
  condition: [condition],
  style: { alignItems: 'center', paddingTop: 32, gap: 16 },
  components: [{ componentType: 'Icon', iconName: icon, iconType: 'warning', size: 100 }, ...words],
  actions: on('Render', viewed(action)),
});
const centred = { style: { textAlign: 'center' } };

/** Imports the data of the tax office once the user has agreed with a code, and shows them. */
export const prefillDataVerify = ({ supportMail }: Hosts): Canvas => ({
  componentType: 'Canvas',
  name: Canvases.prefillDataVerify,
  minSupportedVersion: 28,
  header: getSimpleHeader('Verify OTP for prefilling data'),
  context: {
    canvasConstants: [
      ...getResendTimerConstants,
      { name: names.addClientStatus, value: 'PREFILL_DATA_NOT_INITIATED' },
      { name: names.prefillClientResult, value: null },
    ],
    globalConstants,
  },
  components: [
    onPainted(statusIs('PREFILL_DATA_NOT_INITIATED'), requestCode),
    waiting(statusIs('PREFILL_DATA_IN_PROGRESS'), LOADER),
    {
      componentType: 'View',
      name: VIEW_GROUP,
      isHidden: true,
      condition: [isCodeSent],
      components: codeEntry({
        title: text("You'll receive an OTP on your phone registered with the IT dept."),
        name: 'itportal.mobile.inputOtp',
        length: CODE_LENGTH,
        autofill: false,
        info: sentTo('PHONE_NUMBER', `${address}.mobile`),
        countdownPrefix: 'Resend OTP in: ',
        resendLabel: 'Resend OTP',
        resend: [requestCode],
        resendAction: 'resend_otp',
        screen: 'Prefill Enter OTP',
      }),
    },
    {
      componentType: 'View',
      condition: [isImported],
      components: [
        // The answer with the list got lost, so only their number is known.
        text('COUNT details are now in your return. You can look at them in its sections.', 'lightSubtitle', {
          condition: [notEqual(`${IMPORTED}.countInReturn`, nullConstant.name)],
          macros: [{ name: 'COUNT', dataKey: `${IMPORTED}.countInReturn` }],
        }),
        ...summary,
      ],
      actions: on('Render', viewed('Success'), makeAToast('OTP verified. Your data is imported successfully.')),
    },
    {
      componentType: 'View',
      condition: [wasRefused, hasOutcome],
      components: [
        failure(outcomeIs('PanMismatch'), 'warning', 'PanMismatch', [
          // The imported data belong to another PAN, so the user should check the one in the return.
          text('PAN - PAN_MACRO', 'megaS', {
            ...centred,
            macros: [{ name: 'PAN_MACRO', dataKey: `${permanentInfo}.pan` }],
          }),
          text(
            'We could not import your details with the above mentioned PAN. Please recheck your PAN in About You section',
            'heading',
            centred,
          ),
        ]),
        failure(outcomeIsNot('ImportedSuccessfully', 'PanMismatch'), 'error', 'Failure', [
          text(
            'We could not import your details from IT Portal. Please proceed with the below options',
            'heading',
            centred,
          ),
        ]),
      ],
    },
    errorStatusView(hasErrors, names.addClientErrors),
    exceptionStatusView(hasFailed, names.addClientErrors),
    text('', 'medium', {
      condition: [needsHelp],
      isfooter: true,
      subTexts: [
        text('Please email us on ', 'medium'),
        mailLink(supportMail, ERRORS),
        text(' for further support.', 'medium'),
      ],
    }),
    {
      componentType: 'Button',
      name: names.stickySave,
      label: 'Submit OTP',
      isfooter: true,
      disabled: true,
      condition: [isCodeSent],
      actions: [
        call(
          'SubmitPrefillOtp',
          names.stickySave,
          LOADER,
          CODE_LENGTH,
          codeNames.input,
          PrefillViewState.DataImported,
          false,
          PrefillImportState.ImportedSuccessfully,
        ),
      ],
    },
    skipButton(isCodeSent),
    trackedButton(
      'Upload Form-16',
      SUMMARY,
      [setData(names.isClientFlowSkipped, true, 'GlobalData'), toForm16(true)],
      { name: names.stickySave, isfooter: true, condition: [isOver] },
      'upload_form-16',
    ),
    trackedButton(
      'Continue Manually',
      SUMMARY,
      skip(Canvases.prefillDataVerify),
      { name: names.stickySave, buttonType: 'secondary', isfooter: true, condition: [isOver] },
      'continue_manually',
    ),
    trackedButton(
      'Try Again',
      ERRORS,
      [trackScreen(Canvases.prefillData, Canvases.prefillDataVerify), goBackAction],
      { buttonType: 'secondary', isfooter: true, condition: [mayTryAgain] },
      'try_again',
    ),
  ],
});
