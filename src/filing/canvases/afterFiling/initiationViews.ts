import { goBackAction, on, trackAnalyticEvent } from '@/filing/blocks/actions';
import { text } from '@/filing/blocks/cards';
import { equal } from '@/filing/blocks/conditions';
import { mandatorySheet } from '@/filing/blocks/sheets';
import { EfilingInitiationResult } from '@/filing/enums';
import type { Hosts } from '@/filing/hosts';
import { names } from '@/filing/names';
import { EVENT_API_ERROR, EVENT_API_RESPONSE } from '@/names/events';
import { EventType } from '@/names/tracking';
import type { Action, Component, Condition, ViewComponent } from '@/workflow/types';
import { contactLine, submittingParts } from '../review/progress';

// How the start of the filing has gone. Kept, although no canvas shows these views today.

/**
 * Store key for the result of starting to file. Canvases that show the views below need it and
 * `filingSubmissionConstants`.
 */
export const initiationResult = 'efilingInitiationresult.efilingInitiationResult';

const HEADING = 'E-Filing your Tax return';

const reported = (action: string, apiStatus: 'Error' | 'Process' | 'Success'): Action[] =>
  on(
    'Render',
    trackAnalyticEvent({
      eventName: apiStatus === 'Error' ? EVENT_API_ERROR : EVENT_API_RESPONSE,
      eventType: EventType.View,
      action,
      extraInfo: { api: 'e-Filing', apiStatus },
    }),
  );

const view = (...components: Component[]): ViewComponent => ({
  componentType: 'View',
  name: names.filingInitiationResultView,
  components,
});

const button = (label: string, action: Action = goBackAction): Component => ({
  componentType: 'Button',
  label,
  actions: [action],
});

interface Outcome {
  result: keyof typeof EfilingInitiationResult;
  words: string;
  action: string;
}

const FAILURES: Outcome[] = [
  {
    result: 'ValidationErrorPresent',
    words:
      'We could not submit your tax return as some error occured while validating your details. Please verify your details and try again. If you have income details that are not supported on the app, please continue filing on desktop.',
    action: 'FilingInitiatedUncaughtValidationError',
  },
  { result: 'EfilingDisabled', words: 'Efiling is Disabled', action: 'FilingInitiatedErrorFilingDisabled' },
  { result: 'EfilingExpired', words: 'Efiling is expired', action: 'FilingInitiatedErrorFilingExpired' },
  { result: 'PaymentRequired', words: 'Payment is required', action: 'FilingInitiatedErrorPaymentRequired' },
  {
    result: 'FilingViaDastrelFailed',
    words: 'Something went wrong terribly in dastrel',
    action: 'FilingInitiatedDastrelError',
  },
];

/** The return was submitted, and its acknowledgement number is still to come. */
export const filingResultAwaiting: Component[] = [
  {
    componentType: 'Icon',
    iconName: 'checkmark-circle-filled',
    iconType: 'success',
    size: 100,
    style: { alignItems: 'center' },
  },
  text('All Done!', 'heading', { style: { textAlign: 'center' } }),
  {
    componentType: 'View',
    style: { flexDirection: 'row', alignItems: 'center', padding: 12, borderRadius: 8, backgroundColor: 'SuccessBG' },
    components: [
      text('Income tax department Acknowledgement number', 'lightSubtitle', { style: { flex: 1 } }),
      text('Awaiting ...', 'title', { actions: reported('FilingInitiationUnderProcess', 'Process') }),
    ],
  },
  text(
    'We are awaiting submission confirmation from the income tax department. We will keep you posted on the same. This usually takes upto 6 mins.',
  ),
  text('Meanwhile checkout how to grow your wealth'),
];

interface Sheet {
  content: Component[];
  button: Component;
  condition?: Condition[];
}

const failureSheet = ({ content, button, condition }: Sheet): Component =>
  ({
    ...mandatorySheet({
      name: names.initiateFilingSheet,
      isHidden: false,
      heading: HEADING,
      ...(condition ? { condition } : null),
      content,
      footer: [button],
    }),
    closeOnPressBack: true,
  }) as Component;

const assistance = ({ supportMail }: Hosts) =>
  text(`If you need assistance please contact ${supportMail}.`, 'lightSubtitle');

/** A sheet for each result. Only the matching one is shown. */
export const efilingInitiationResultView = (hosts: Hosts): Component =>
  view(
    ...FAILURES.map(({ result, words, action }) => {
      const isToVerify = result === EfilingInitiationResult.ValidationErrorPresent;
      return failureSheet({
        condition: [equal(initiationResult, result)],
        content: [
          text(words, 'medium', { actions: reported(action, 'Error') }),
          isToVerify ? assistance(hosts) : contactLine(hosts),
        ],
        button: button(isToVerify ? 'Verify My Return' : 'Okay'),
      });
    }),
    mandatorySheet({
      name: names.initiateFilingSheet,
      isHidden: false,
      heading: 'Filing under process ...',
      condition: [equal(initiationResult, EfilingInitiationResult.Started)],
      content: [
        {
          componentType: 'View',
          components: filingResultAwaiting,
          actions: reported('FilingInitiationSuccess', 'Success'),
        },
      ],
      footer: [button('DONE', { actionType: 'ClearNavigationStack' })],
    }),
  );

/** The request to start filing has failed. */
export const efilingInitiationError = (hosts: Hosts): Component =>
  view(
    failureSheet({
      content: [
        text('Something went wrong', 'medium', { actions: reported('FilingInitiationApiError', 'Error') }),
        contactLine(hosts),
      ],
      button: button('Okay'),
    }),
  );

/** Shown while the request to start filing is running. */
export const efilingInitiationAwaiting: Component = view(
  mandatorySheet({
    name: names.initiateFilingSheet,
    isHidden: false,
    heading: HEADING,
    content: submittingParts,
    footer: [],
  }),
);
