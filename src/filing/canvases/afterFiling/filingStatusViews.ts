import { call, navigate, on, trackAnalyticEvent, trackScreen } from '@/filing/blocks/actions';
import { bullet, nodeText, text } from '@/filing/blocks/cards';
import { equal, isFieldValid, notEqual } from '@/filing/blocks/conditions';
import { trueConstant } from '@/filing/blocks/constants';
import { EfilingITRvStatus } from '@/filing/enums';
import { Canvases, type CanvasName, names } from '@/filing/names';
import { BRANCH_ITR_FILED } from '@/names/constants';
import { EVENT_API_ERROR, EVENT_SCREEN_DETAILS } from '@/names/events';
import { EventType } from '@/names/tracking';
import type { Action, Component, Condition } from '@/workflow/types';

const filing = 'user.baseEntity.filingInfo';

/**
 * Whether the last attempt ended with this status, or with `isNot`, with any other. The canvas needs
 * `filingStatusConstants`.
 */
const endedIn =
  (status: string) =>
  (isNot = false): Condition =>
    isFieldValid(names.refusalReason, !isNot, status);

export const nameMismatchCondition = endedIn(EfilingITRvStatus.NameMisMatch);
export const panInvalidCondition = endedIn(EfilingITRvStatus.IncorrectPan);
export const dobMisMatchCondition = endedIn(EfilingITRvStatus.DateOfBirthIncorrect);

const open = (canvas: CanvasName): Action[] => [trackScreen(canvas, Canvases.entryScreen), navigate(canvas, true)];

const isVerified = equal(`${filing}.hasEverified`, trueConstant.name);
const isUnverified = notEqual(`${filing}.hasEverified`, trueConstant.name);

const step = (words: string, more: Partial<Component> = {}) =>
  ({ ...bullet(words), condition: [isUnverified], ...more }) as Component;

const filedBy = (condition: 'DateGreaterThanOrEqual' | 'DateLessThan'): Partial<Component> => ({
  minSupportedVersion: 30,
  condition: [isUnverified, { condition, left: `${filing}.filingDate`, right: '01/08/2022' }],
});

const nextSteps: Component = {
  componentType: 'View',
  name: 'postFilingStepsView',
  style: { gap: 12 },
  components: [
    text('Next step', 'title', { condition: [isUnverified] }),
    step(
      'If you have e-Filed on or before 31st July 2022, you must e-Verify within 120 days. If e-Filed after 31st July 2022, you must e-Verify within 30 days.',
      { maxSupportedVersion: 30 },
    ),
    step('E-verify your returns within 30 days from the date of filing.', filedBy('DateGreaterThanOrEqual')),
    step('E-verify your returns within 120 days from the date of filing.', filedBy('DateLessThan')),
    step('e-Verify your IT return with Aadhaar/Bank OTP to complete filing. Ignore if already done.'),
    {
      componentType: 'View',
      name: names.itrEverifyDone,
      condition: [isVerified],
      style: { flexDirection: 'row', alignItems: 'center', padding: 12, borderRadius: 8, backgroundColor: 'SuccessBG' },
      components: [
        { componentType: 'Icon', iconName: 'checkmark-circle-filled', iconType: 'success' },
        text('Your e-Verification is done!', 'subtitle', { color: 'success' }),
      ],
    },
    {
      componentType: 'Button',
      name: names.itrEverifyNotDone,
      label: 'e-Verify Now',
      condition: [isUnverified],
      actions: open(Canvases.eVerifyClient),
    },
    ...(
      [
        ['secondary', isUnverified],
        ['primary', isVerified],
      ] as const
    ).map(
      ([buttonType, condition]): Component => ({
        componentType: 'Button',
        label: 'Check ITR Status',
        buttonType,
        condition: [condition],
        actions: open(Canvases.lifeCycleReturnsList),
      }),
    ),
  ],
};

const filed: Component = {
  componentType: 'SimpleCard',
  condition: [equal(`${filing}.hasFiled`, trueConstant.name)],
  components: [
    {
      componentType: 'Icon',
      iconName: 'checkmark-circle-filled',
      iconType: 'success',
      size: 120,
      style: { alignItems: 'center' },
    },
    {
      componentType: 'View',
      style: { gap: 16 },
      components: [
        text('Congratulations!', 'megaM', { style: { textAlign: 'center' } }),
        text('Your tax return has been successfully submitted to the Income Tax Department on MACRO', 'medium', {
          macros: [{ name: 'MACRO', dataKey: `${filing}.filingDate` }],
        }),
        {
          componentType: 'View',
          style: { flexDirection: 'row', alignItems: 'center', padding: 12, borderRadius: 8, backgroundColor: 'BG2' },
          components: [
            text('Acknowledgement number', 'lightSubtitle', { style: { flex: 1 } }),
            nodeText(`${filing}.acknowledgmentNumber`, 'title', { style: { flex: 1, textAlign: 'right' } }),
          ],
        },
        nextSteps,
      ],
      actions: on(
        'Render',
        trackAnalyticEvent({
          eventName: EVENT_SCREEN_DETAILS,
          eventType: EventType.View,
          label: 'FilingSuccessWithAckNumber',
        }),
        call('BranchEventLog', BRANCH_ITR_FILED),
      ),
    },
  ],
};

interface Failure {
  condition: Condition;
  heading: string;
  message: string;
  button: string;
  action: string;
  label?: string;
  apiStatus?: string;
}

const failureCard = ({ condition, heading, message, button, apiStatus = 'Error', ...tracked }: Failure): Component => ({
  componentType: 'SimpleCard',
  // If the return has been filed since, perhaps on the web site, there is nothing to correct.
  condition: [condition, notEqual(`${filing}.hasFiled`, trueConstant.name)],
  components: [
    text(heading, 'megaS'),
    text(message),
    { componentType: 'Button', label: button, actions: open(Canvases.personalInfoDashboard) },
  ],
  actions: on(
    'Render',
    trackAnalyticEvent({
      ...tracked,
      eventName: EVENT_API_ERROR,
      eventType: EventType.View,
      extraInfo: { api: 'e-Filing', apiStatus },
    }),
  ),
});

const differs = (what: string) =>
  `Your previous filing did not succeed. ${what} entered by you did not match with IT portal. Please correct your details and try e-filing again`;

/** Cards for the outcome of the last filing. Each is shown while its condition holds. */
export const filingStatusViews: Component[] = [
  filed,
  failureCard({
    condition: dobMisMatchCondition(),
    heading: 'Incorrect Date Of Birth',
    message: differs('Date of Birth'),
    button: 'Edit Details',
    action: 'DobDidNotMatch',
    label: 'DateOfBirthIncorrect',
  }),
  failureCard({
    condition: nameMismatchCondition(),
    heading: 'Name did not match',
    message: differs('Name'),
    button: 'Edit Details',
    action: 'NameMismatch',
  }),
  failureCard({
    condition: panInvalidCondition(),
    heading: 'Invalid PAN',
    message: differs('PAN'),
    button: 'Edit Details',
    action: 'PanNotValid',
    label: 'IncorrectPan',
  }),
  failureCard({
    condition: endedIn(EfilingITRvStatus.NetworkError)(),
    heading: 'Something went wrong',
    message:
      'Your previous filing did not succeed. There were some network issues while submitting your return to IT Portal. Please wait for sometime and try e-filing again',
    button: 'Okay',
    action: 'FilingFailedDueToNetworkIssue',
    label: 'NetworkError',
  }),
  failureCard({
    condition: equal('user.baseEntity.myAccountState', 'FILING_FAILED'),
    heading: 'Filing did not succeed',
    message:
      'Your previous filing attempt has failed. Please recheck your details and try e-filing again. You can also continue on desktop to complete your e-filing.',
    button: 'Okay',
    action: 'FilingFailedDueToUnknownError',
    label: 'UnknownFilingError',
    apiStatus: 'Failure',
  }),
];
